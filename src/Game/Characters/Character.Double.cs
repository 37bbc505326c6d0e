namespace Songfeng.Game.Characters;

partial class Character
{
    /// <summary>He is a double of one of the school: he drinks what it has, and leaves it there.</summary>
    internal bool StandsForMember { get; private set; }

    /// <summary>
    /// Somebody like him under the same id, whom everything can happen to that happens in a fight. They share what no fight changes:
    /// skills, traits, wounds. He isn't of the school, so he uses up none of its wine and brings it no broken swords.
    /// </summary>
    internal Character MakeDouble()
    {
        var other = (Character)MemberwiseClone();
        other.StandsForMember = IsJoinedSchool;
        other.PlayerData = null;
        other.stats = Array.ConvertAll(stats, static stat => stat?.Copy());
        other.equips = Array.ConvertAll(equips, static id => Items.GetItemDataByID(id) is { } worn ? Items.CloneItemData(worn).ID : Nothing);
        other.Backpack = [.. Backpack];
        other.ModifierIDMap = new(ModifierIDMap.Select(static state => KeyValuePair.Create(state.Key,
            state.Value.Select(Modifiers.GetModifier).OfType<Modifier>().Select(static one => Modifiers.CloneModifier(one).ID).ToList())));
        other.PoisonList = [.. PoisonList.Select(Poisons.GetPoison).OfType<Poison>().Select(static one => Poisons.ClonePoison(one).ID)];
        other.ChangedConsts = new(ChangedConsts);
        other.ChangedFactors = new(ChangedFactors);
        other.ItemUsedCountMap = new(ItemUsedCountMap);
        return other;
    }

    /// <summary>Doubles may do and suffer anything meanwhile: neither people nor things nor chance notice.</summary>
    internal static void Aside(Action what) =>
        GameRandom.Aside(() => EventDispatcher.Aside(() => Triggers.Aside(() => Texts.Aside(() =>
        {
            int things = Items.LastID, states = Modifiers.LastID, poisons = Poisons.LastID;
            try
            {
                what();
            }
            finally
            {
                Items.ForgetAfter(things);
                Modifiers.ForgetAfter(states);
                Poisons.ForgetAfter(poisons);
            }
        }))));

    /// <summary>The same, but of the school as he is himself.</summary>
    internal Character MakeLikeness()
    {
        var other = MakeDouble();
        other.PlayerData = PlayerData;
        CharacterStatUtility.UpdateAllStat(other);
        return other;
    }

    /// <summary>
    /// What he would be after so many minutes of practice of each of these skills, one at a time. What is new to him he uses if he has come far
    /// enough in it by then.
    /// </summary>
    internal void TryPractice(IEnumerable<string> skills, int minutes, Action<MartialSkillInfo, Character> look) => Aside(() =>
    {
        var other = MakeLikeness();
        string?[] used = [.. equipMartials];
        foreach (string id in skills.ToArray())
        {
            bool isNew = MartialSkills.TryAdd(id, new(id));
            var skill = MartialSkills[id];
            int level = skill.Lvl;
            try
            {
                skill.Lvl = ForeseePractice(id, minutes * People.GameData.DefaultPotentialGain).Level;
                foreach (var type in isNew ? skill.Info!.TypeList : [])
                    if (equipMartials[(int)type] is null || Outgrows(type, skill.Info!, 0, skill.Lvl))
                        equipMartials[(int)type] = id;
                CharacterStatUtility.UpdateAllStat(other);
                look(skill.Info!, other);
            }
            finally
            {
                skill.Lvl = level;
                if (isNew)
                    MartialSkills.Remove(id);
                used.CopyTo(equipMartials, 0);
            }
        }
    });

    /// <summary>What he would be with each of these on, one at a time.</summary>
    internal void TryOn(IEnumerable<ItemData> things, Action<ItemData?, Character> look) => Aside(() =>
    {
        var other = MakeLikeness();
        look(null, other);
        foreach (var item in things)
        {
            ref int place = ref other.equips[(int)PositionOf(item.Info!)!.Value];
            int worn = place;
            place = item.ID;
            CharacterStatUtility.UpdateAllStat(other);
            look(item, other);
            place = worn;
        }
    });
}
