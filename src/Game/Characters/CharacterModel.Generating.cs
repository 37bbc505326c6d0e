namespace Songfeng.Game.Characters;

/// <summary>Makes people out of templates.</summary>
public sealed partial class CharacterModel
{
    const int BeardAge = 30, LongBeardAge = 50;

    public Character? GenerateCharacter(string infoID, List<CharacterPointInfo>? characterPointsSet = null, GenderType? gender = null, int? age = null)
    {
        if (GetChrInfoByID(infoID) is not { } template)
            return null;
        var character = Construct(template, gender ?? template.Gender);
        if (characterPointsSet is not null)
            character.PlayerData = new();
        character.Init();
        Equip(character, template);
        foreach (var (id, entry) in template.MartialSkillMap)
            if (Skills.GetSkillInfoByID(id) is not null)
                character.MartialSkills.TryAdd(id, new(id, entry.Draw()));
        character.UseSkillsOf(template);
        foreach (var (id, entry) in template.KnowledgeMap)
            if (Knowledge.GetKnowledgeInfoByID(id) is not null)
                character.KnowledgeSkills.TryAdd(id, new(id, entry.Draw()));
        if (template.Preset is { } preset)
            Vary(character, preset, drawsGender: gender is null, withPoints: characterPointsSet is not null);
        // Pasts and faces go by it.
        character.Age = age ?? character.Age;
        character.DrawBackground();
        if (characterPointsSet is not null)
            character.SpendPoints(characterPointsSet);
        if (character.IsHuman)
            character.RandomCharacteristics();
        character.ApplyBackground();
        character.UpdateMartialRank();
        CharacterStatUtility.UpdateAllStat(character);
        if (template.NeedRandomName)
            Name(character);
        Face(character, template);
        character.FillPool(CharacterPropertyType.Stamina);
        character.FillPool(CharacterPropertyType.Hunger);
        character.Recover(clearInjuryAndPoison: false, refreshEquipment: false);
        return character;
    }

    /// <summary>
    /// Somebody is made a match for another, up to a rank: hardly less gifted, and as well trained, in the way of a
    /// school that is drawn for him, or as these people fight.
    /// </summary>
    public void InitKiller(Character killer, Character target, int maxRank, CharacterInfo? way = null)
    {
        const int least = 50, most = 500;
        killer.SetTalents([.. GameData.TalentPropertyList.Select(talent => target.GetCurrentValue(talent) + GameRandom.Range(-2, 1))]);
        killer.SetStatRawValue(CharacterPropertyType.Experience, target.GetCurrentValue(CharacterPropertyType.Experience));
        int rank = Math.Min(target.Rank, maxRank), level = Math.Clamp(MartialSkillModel.GetLevelOfRank(rank), least, most);
        killer.Gen = Math.Max(rank - 1, 0);
        if ((way ?? Alliances.DrawMember(killer.Gen)) is { } model)
        {
            killer.FightAs(model, (skill, usual) => Math.Max(usual, (int)MathF.Ceiling(level / Skills.GameData.RankFactorTable[skill.Grade])));
            if (model.Preset?.WeaponList?.GetRandomValue() is { } weapon)
                killer.EquipItem(Items.Make(weapon, Items.RandomQuality()), equipFromList: false, reserveTakenDownItem: false);
            else
                killer.GetWeapon()?.Release(); // some schools trust their hands alone
        }
        killer.UpdateMartialRank();
        CharacterStatUtility.UpdateAllStat(killer);
        killer.Recover(clearInjuryAndPoison: false, refreshEquipment: false);
    }

    /// <summary>A new person, known by his id from now on, of whom nothing is decided yet.</summary>
    public Character Construct(CharacterInfo template, GenderType gender)
    {
        var character = new Character(UserData.NextChrID++, template.ID)
        {
            Gender = gender, Age = template.Age, Nature = template.Nature, Alliance = template.AllianceID, Gen = template.Generation, ChrClass = template.Class,
        };
        UserData.ChrMap.Add(character.ID, character);
        return character;
    }

    /// <summary>He joins the school. He must have been given <see cref="Character.PlayerData"/>.</summary>
    public void AddPlayerChr(Character chr)
    {
        if (UserData.PlayerChrIDList.Contains(chr.ID))
            return;
        chr.PlayerData ??= new();
        chr.Title = Texts.FormatTextID("Title.Disciple", OwnSchool.UserData.SchoolName);
        chr.Alliance = IDs.OurSchool;
        UserData.PlayerChrIDList.Add(chr.ID);
        foreach (var injury in chr.InjuryMap.Values)
            chr.AddStaticModifier(injury.Info?.StateKey);
        chr.PlayerData.JoinDate = Time.GetShortChineseDate();
        Ties.AddRecord(chr.ID, chr.IsFounder ? Memories.FoundedSchool : Memories.JoinedSchool, OwnSchool.UserData.SchoolName);
        if (OwnSchool.UserData.NewbieMode)
            chr.AddStaticModifier(IDs.Newbie);
        OwnSchool.AddWorkData(chr.ID);
        EventDispatcher.Broadcast(Events.Character.AddPlayerChr, chr.ID);
        OwnSchool.UpdateMoral();
        chr.FillPool(CharacterPropertyType.Stamina);
        chr.FillPool(CharacterPropertyType.Hunger);
        // Else all would have had enough of work on the same day.
        chr.SetStatRawValue(CharacterPropertyType.Stress, GameRandom.Range(0, GetConstantValue(PlayerConstantProperty.StressHighThreshold)));
        if (!chr.IsLeader)
            Ties.ChangeHatred(chr.ID, LeaderChrID, -100);
        chr.RemoveStaticModifier(IDs.Tired);
        chr.RemoveStaticModifier(IDs.Hungry);
        CharacterStatUtility.UpdateAllStat(chr);
    }

    /// <summary>So many parts of a sum. Bounds that cannot be kept give way.</summary>
    public static List<int> Split(CharacterPointInfo points, int count)
    {
        var parts = new List<int>(count);
        if (count == 0)
            return parts;
        int max = Math.Clamp(points.Max, (points.Amount + count - 1) / count, Math.Max(points.Amount, 1)), min = Math.Min(points.Min, points.Amount / count);
        var drawn = new List<int>(count);
        Chance.GetRandomNumbers(points.Amount, min, max, count, drawn);
        // Those drawn first use up the sum, so each finds a place by chance.
        foreach (int part in drawn)
            parts.Insert(GameRandom.Range(0, parts.Count + 1), part);
        return parts;
    }

    static void Equip(Character character, CharacterInfo template)
    {
        foreach (var (position, model) in template.EquipMap)
            character.Dress(position, Items.Make(model.InfoID, model.Quality));
    }

    void Vary(Character character, CharacterPreset preset, bool drawsGender, bool withPoints)
    {
        character.Nature = preset.NatureMap.Count > 0
            ? Chance.GetRandomByWeight(preset.NatureMap)
            : (ChrNature)GameRandom.Range(0, GameData.CharacterNatureTable.Count);
        if (preset.RandomExp)
            character.GetStat(CharacterPropertyType.Experience)?.SetCurrentRawValue(GameRandom.Range(preset.ExperienceMin, preset.ExperienceMax + 1));
        if (preset.RandomMoral)
            character.GetStat(CharacterPropertyType.Moral)?.SetCurrentRawValue(GameRandom.Range(preset.MoralMin, preset.MoralMax + 1));
        if (drawsGender && preset.Genders.Count > 0)
            character.Gender = preset.Genders.GetRandomValue();
        if (preset.RandomAge)
            character.Age = GameRandom.Range(preset.MinAge, preset.MaxAge + 1);
        foreach (var position in Enum.GetValues<EquipmentPosition>())
        {
            var choice = preset.Choice(position, character.Gender);
            if (position == EquipmentPosition.Body && choice is not { Count: > 0 } && character.GetCloth() is null)
                choice = GameData.DefaultClothsMap.GetValueOrDefault(character.Gender);
            if (choice is { Count: > 0 })
                character.Dress(position, Items.Make(choice.GetRandomValue(), Items.RandomQuality()));
        }
        if (!withPoints && preset.RandomProperty)
            character.SetTalents(Split(preset.PropertyPoint, GameData.TalentPropertyList.Count));
    }

    /// <summary>Monks have left the name that they were born with.</summary>
    static void Name(Character character)
    {
        character.Name = FindName(() => Texts.GenerateChineseName(character.Gender, ""), character.PlayerData is null ? null : IsCalledLikeMember);
        if (character.ChrClass == CharacterClass.Bonze)
        {
            character.LaityName = character.Name;
            character.Name = FindName(() => Texts.GenerateMonkName(character.Gen));
        }
    }

    /// <summary>Two who live together would both come when one is called.</summary>
    static bool IsCalledLikeMember(string name)
    {
        string given = name[Texts.GetSurname(name).Length..];
        return People.Members.Any(member => member.SeenName.EndsWith(given, StringComparison.Ordinal));
    }

    /// <summary>One that nobody else bears, nor any of the leader's dead, as long as there are enough of them.</summary>
    /// <param name="isConfusing">Tells which ones won't do either; whatever chance decides next, it decides as if the first one had done.</param>
    public static string FindName(Func<string> draw, Predicate<string>? isConfusing = null)
    {
        const int tries = 20;
        string name = draw();
        for (int i = 0; i < tries && IsBorne(); i++)
            name = draw();
        if (isConfusing is not null)
            GameRandom.Aside(() =>
            {
                for (int i = 0; i < tries && (isConfusing(name) || IsBorne()); i++)
                    name = draw();
            });
        return name;

        bool IsBorne()
        {
            foreach (var (_, other) in People.UserData.ChrMap)
                if (other.SeenName == name)
                    return true;
            return Ties.FindSocialData(People.LeaderChrID)?.DeadRelativeList.Exists(dead => dead.Name == name) == true;
        }
    }

    internal void Face(Character character, CharacterInfo template)
    {
        var face = template.ImageSet;
        if (template.RandomImage)
        {
            // Whoever has a name of his own is known by his face when he comes again.
            if (template.NeedRandomName)
            {
                face = DrawFace(character);
                face.DressHairUnlike(Members.Select(member => GetChrImage(member.ID)));
                // Robbers, too, come one after the other, and stand side by side.
                face.DyeUnlike(GetChrImage(character.ID - 1));
            }
            else
            {
                GameRandom.Aside(() =>
                {
                    GameRandom.Seed(Chance.Mix(0, character.Name));
                    face = DrawFace(character);
                });
                // He stands before the founders, who are there each time.
                face!.DressHairUnlike(Members.Take(Founding.Count).Select(member => GetChrImage(member.ID)), isKnown: true);
            }
            foreach (var (part, known) in template.ImageSet?.PartDict ?? [])
                face!.PartDict[part] = known;
            SetChrImage(character.ID, face!);
        }
        if (face is null || face.CustomSP is not null)
            return;
        var (min, max) = GetAppearanceRangeFromImageSet(face);
        character.GetStat(CharacterPropertyType.Appearance)?.SetCurrentRawValue(template.RandomImage ? GameRandom.Range(min, max + 1) : max);
    }

    static CharacterImageSet DrawFace(Character character)
    {
        var face = CharacterImageSet.GetRandom(character.Gender, character.Age);
        if (character.ChrClass == CharacterClass.Bonze)
            face.Shave();
        GrowBeard(character, face);
        return face;
    }

    static void GrowBeard(Character character, CharacterImageSet face)
    {
        if (character.Age < BeardAge || character.Gender is not (GenderType.Male or GenderType.Eunuch))
            return;
        if (face.GetSP(CharacterImagePartType.Beard) is null)
            face.RandomSP(CharacterImagePartType.Beard);
        if (character.Age >= LongBeardAge)
            face.LetBeardGrow();
    }
}
