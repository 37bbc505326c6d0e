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
                    if (States.GetModifier(modifier) is { } state && held.Add(modifier))
                        state.OwnerID = id;
        }
        States.KeepOnly(held);
        foreach (int id in gone)
            RemoveChr(id, isDead: false);
        OwnSchool.UpdateMoral();
    }
}
