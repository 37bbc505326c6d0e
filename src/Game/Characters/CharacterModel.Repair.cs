namespace Songfeng.Game.Characters;

public sealed partial class CharacterModel
{
    /// <summary>Tables change between the day a game is saved and the day it is taken up again.</summary>
    public override void AfterLoadUserData()
    {
        ClearBuckets();
        var held = new HashSet<int>();
        var gone = new List<int>();
        foreach (var (id, character) in UserData.ChrMap)
        {
            if (!character.Validate())
            {
                gone.Add(id);
                continue;
            }
            GiveBucket(character);
            foreach (var modifiers in character.ModifierIDMap.Values)
                foreach (int modifier in modifiers)
                    if (Modifiers.GetModifier(modifier) is { } state && held.Add(modifier))
                        state.OwnerID = id;
        }
        Modifiers.KeepOnly(held);
        foreach (int id in gone)
            RemoveChr(id, isDead: false);
        if (!UserData.KeepsCharacter)
            GameRandom.Aside(RestoreLand);
        UserData.KeepsCharacter = true;
        OwnSchool.UpdateMoral();
    }

    /// <summary>Whoever isn't of the school has nothing left to learn from, and the wicked are as wicked as they were made.</summary>
    void RestoreLand()
    {
        foreach (var character in UserData.ChrMap.Values.Where(static character => !character.IsJoinedSchool))
        {
            character.Potential = 0;
            if (character.Info?.Preset is { RandomMoral: true } preset
                && Alliances.IsWicked(character)
                && character.GetCurrentValue(CharacterPropertyType.Moral) > preset.MoralMax)
                character.SetStatRawValue(CharacterPropertyType.Moral, GameRandom.Range(preset.MoralMin, preset.MoralMax + 1));
        }
    }
}
