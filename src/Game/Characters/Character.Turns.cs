namespace Songfeng.Game.Characters;

/// <summary>Turns that a life can take.</summary>
public sealed partial class Character
{
    /// <summary>He has been through something that leaves its mark: he gains and loses traits, and may have learned or brought something.</summary>
    public void GoThrough(string experience)
    {
        var past = new CharacterSettingData(ChrSettingType.Experience, experience);
        if (past.Setting is not { } setting || CharacterSettings.Contains(past))
            return;
        CharacterSettings.Add(past);
        Characteristics.RemoveAll(setting.ExclusiveCharacteristics.Contains);
        foreach (string id in setting.InclusiveCharacteristics)
            if (!Characteristics.Contains(id) && GoesWithTraits(id))
                Characteristics.Add(id);
        if (Characteristics.Count == 0)
            RandomCharacteristics();
        Apply(setting);
        CharacterStatUtility.UpdateAllStat(this);
    }

    /// <summary>He becomes a monk, or leaves the temple again. Only men do.</summary>
    public void Tonsure(bool tonsure)
    {
        if (Gender != GenderType.Male || tonsure == (ChrClass == CharacterClass.Bonze))
            return;
        string name = tonsure ? CharacterModel.FindName(() => Texts.GenerateMonkName(Gen))
            : LaityName.Length > 0 ? LaityName
            : CharacterModel.FindName(() => Texts.GenerateChineseName(Gender, ""));
        (ChrClass, LaityName) = tonsure ? (CharacterClass.Bonze, Name) : (CharacterClass.Default, "");
        if ((People.GetOwnImage(ID) ?? Info?.ImageSet)?.Clone() is { } face)
        {
            if (tonsure)
                face.Shave();
            else
                face.GrowHair();
            People.SetChrImage(ID, face);
        }
        BeCalled(name);
    }

    /// <summary>A friendly bout is over. The ambitious tell everybody of a victory, and brood over a defeat.</summary>
    public void TakeToHeart(bool hasWon, bool isSeen)
    {
        if (!ContainCharacteristicFlag(CharacteristicFlags.Emulative))
            return;
        AddStaticModifier(hasWon ? IDs.CompeteWin : IDs.CompeteLose, TimeModel.MinutesPerDay);
        if (isSeen && IsJoinedSchool)
            RecordModel.Say(RecordType.System, hasWon ? "Spar.Proud" : "Spar.Broods", Name);
    }

    /// <summary>The jealous like nobody the better for a bout that the other has won.</summary>
    public bool Begrudges(bool hasWon) => !hasWon && ContainCharacteristicFlag(CharacteristicFlags.Envy);

    /// <summary>He fights as another does from now on. His own skills are forgotten.</summary>
    public void Imitate(Character model)
    {
        if (model == this)
            return;
        MartialSkills.Clear();
        foreach (var (id, skill) in model.MartialSkills)
            MartialSkills.Add(id, new(id, skill.Lvl) { Exp = skill.Exp });
        model.equipMartials.CopyTo(equipMartials, 0);
        model.secondEquipMartials.CopyTo(secondEquipMartials, 0);
        UpdateMartialRank();
        CharacterStatUtility.UpdateAllStat(this);
    }
}
