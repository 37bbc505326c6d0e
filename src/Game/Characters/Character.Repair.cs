/*
 * Checks a character's ids for states, skills, equipment and past against the loaded tables, and
 * copies a rewritten template onto him. Validate keeps whatever the tables still know and clears,
 * drops or redraws the rest; FollowTemplate overwrites values that differ from the template. Each
 * returns before any change when Info is null, and ends with UpdateMartialRank and UpdateAllStat.
 * The private helpers edit the collections in place and leave that recalculation to their caller.
 */
namespace Songfeng.Game.Characters;

/// <summary>Brings somebody in line with the tables of today.</summary>
public sealed partial class Character
{
    internal const int MostGenerations = 8;

    /// <summary>
    /// RenewBackground removes an entry only while more than this many are left; at this count it
    /// draws a replacement instead.
    /// </summary>
    const int LeastSettings = 2;

    /// <summary>False if nobody knows any more what he was made from; then nothing has changed.</summary>
    public bool Validate()
    {
        if (Info is not { } template)
            return false;
        // Whoever is made as a person is one, and grown up.
        if (!IsHuman && template.Gender is GenderType.Male or GenderType.Female or GenderType.Eunuch)
            Gender = template.Gender;
        Gen = Math.Clamp(Gen, 0, MostGenerations);
        // Having no alliance is valid, so only an id that the tables don't know is replaced.
        if (Alliance.Length > 0 && Alliances.GetAllianceInfo(Alliance) is null)
            Alliance = Alliances.GameData.QuestAllianceID;
        Ties.GetSocialData(ID);
        // GetCurrentValue reads a missing stat as 0, so a property new to the tables needs its
        // stat here. Stats that exist only get a new base value.
        CreateMissingStats();
        // The loop variable is a reference into equips, so assigning Nothing empties the slot
        // itself.
        foreach (ref int worn in equips.AsSpan())
            if (Items.GetItemDataByID(worn) is { } item)
                item.SetProperty(ItemProperty.WearerID, ID);
            else
                worn = Nothing;
        if (CharacterSettings.Count == 0 && (template.RandomChrSetting || template.CharacterSettings is not null))
        {
            DrawBackground();
            ApplyBackground();
            RandomCharacteristics();
        }
        DropUnknownStates();
        RenewBackground();
        RenewSkills();
        Channels.AddChr(ID, template);
        UpdateMartialRank();
        // Runs after the last step that touches base values, states or skills.
        CharacterStatUtility.UpdateAllStat(this);
        return true;
    }

    /// <summary>
    /// Authors have written him anew since the game was saved. Whoever has a name of his own becomes who he is now; members of the
    /// school stay who they have become.
    /// </summary>
    public void FollowTemplate()
    {
        if (Info is not { } template)
            return;
        if (PlayerData is null && !template.NeedRandomName)
        {
            Name = template.GetName();
            Age = template.Age;
            Alliance = template.AllianceID;
            Gen = template.Generation;
            if (Gender != template.Gender)
            {
                Gender = template.Gender;
                People.Face(this, template);
            }
            FollowSkills(template);
            // Only positions named in the template are looked at, and an item of the same id and
            // quality stays on.
            foreach (var (position, model) in template.EquipMap)
                if (GetEquipItem(position) is not { } worn || worn.InfoID != model.InfoID || worn.GetBaseProperty(ItemProperty.Quality) != model.Quality)
                    Dress(position, Items.Make(model.InfoID, model.Quality));
        }
        // A past that was drawn for him is his own.
        if (!template.RandomChrSetting && !CharacterSettings.SequenceEqual(template.CharacterSettings ?? []))
        {
            // A copy, because the list is about to be redrawn. Only entries that weren't there
            // before are applied: if A, B becomes A, C, only C is, so A doesn't take effect twice.
            var before = CharacterSettings.ToList();
            DrawBackground();
            foreach (var past in CharacterSettings.Except(before))
                if (past.Setting is { } setting)
                    Apply(setting);
            if (IsHuman)
                RandomCharacteristics();
        }
        UpdateMartialRank();
        CharacterStatUtility.UpdateAllStat(this);
    }

    void FollowSkills(CharacterInfo template)
    {
        // ToList finishes the query before the loop starts to shrink the same collection.
        foreach (string lost in MartialSkills.Keys.Except(template.MartialSkillMap.Keys).ToList())
            RemoveMartialSkill(lost);
        foreach (var (id, entry) in template.MartialSkillMap)
            if (MartialSkills.TryGetValue(id, out var skill))
                skill.Lvl = entry.Adjust(skill.Lvl);
            else if (Skills.GetSkillInfoByID(id) is not null)
                MartialSkills.Add(id, new(id, entry.Draw()));
        // Comes after the loops above, so that the template's skills are already in MartialSkills.
        UseSkillsOf(template);
        foreach (string lost in KnowledgeSkills.Keys.Except(template.KnowledgeMap.Keys).ToList())
            KnowledgeSkills.Remove(lost);
        foreach (var (id, entry) in template.KnowledgeMap)
            if (KnowledgeSkills.TryGetValue(id, out var known))
                known.Lvl = entry.Adjust(known.Lvl);
            else if (Knowledge.GetKnowledgeInfoByID(id) is not null)
                KnowledgeSkills.Add(id, new(id, entry.Draw()));
    }

    void DropUnknownStates()
    {
        // Backwards, so that RemoveAt doesn't shift entries still to be visited.
        for (int kind = ModifierIDMap.Count - 1; kind >= 0; kind--)
        {
            var (id, held) = ModifierIDMap.GetAt(kind);
            if (Modifiers.GetModifierInfoByID(id) is not null)
                continue;
            // RemoveModifier of this class would take ids out of the list during the loop; the
            // whole entry goes below anyway.
            foreach (int modifier in held)
                Modifiers.RemoveModifier(modifier);
            ModifierIDMap.RemoveAt(kind);
        }
        for (int i = PoisonList.Count - 1; i >= 0; i--)
            if (Poisons.GetPoisonEffect(Poisons.GetPoison(PoisonList[i])?.EffectID) is null)
                RemovePoisonByIndex(i);
        LeaveStatesOfHurts();
    }

    void RenewBackground()
    {
        for (int i = CharacterSettings.Count - 1; i >= 0; i--)
        {
            var past = CharacterSettings[i];
            // A setting missing from the tables gives null here, which compares as false, so it is
            // handled like one he is too young for.
            if (past.Setting?.MinAge <= Age)
                continue;
            // The first entry is never removed. If three entries all fail, the third goes, and the
            // other two are redrawn because only two are left. Where nothing can be drawn, the old
            // one stays.
            if (i > 0 && CharacterSettings.Count > LeastSettings)
                CharacterSettings.RemoveAt(i);
            else if (People.DrawPast(past.Type, this, isBeginning: false) is { } other)
                CharacterSettings[i] = past with { ID = other };
        }
        if (!IsHuman)
            Characteristics.Clear();
        else if (Characteristics.RemoveAll(id => People.GetCharacteristic(id) is null) > 0 && Characteristics.Count == 0)
            RandomCharacteristics();
    }

    /// <summary>Skills that nobody teaches any more are gone before; here their places are filled.</summary>
    void RenewSkills()
    {
        // IsTrainingChosen may stay true: GetOwnPractice also asks for an id, and without one
        // turns to GetNextTrainMartialID.
        if (PlayerData is { } data && Skills.GetSkillInfoByID(data.TrainingMartialID) is null)
            data.TrainingMartialID = null;
        for (var type = MartialSkillType.Force; type < MartialSkillType.Count; type++)
        {
            // Both are references into the arrays, so the assignments below change the slots.
            ref string? used = ref equipMartials[(int)type];
            ref string? ready = ref secondEquipMartials[(int)type];
            if (Skills.GetSkillInfoByID(used) is not { } skill)
                used = null;
            else if (!skill.TypeList.Contains(type))
                used = GetMaxLevelSpecialMartialID(type) ?? used;
            if (Skills.GetSkillInfoByID(ready)?.TypeList.Contains(type) != true)
                ready = null;
        }
    }
}
