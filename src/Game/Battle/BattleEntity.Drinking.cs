namespace Songfeng.Game.Battle;

/// <summary>Some fight better when they have drunk.</summary>
partial class BattleEntity
{
    const int Rounds = 2, Enough = 2, OwnBottle = 15;

    /// <summary>Members of the school take the best wine there is, from the party's bags or the storehouse; everybody else has his own.</summary>
    public void Drink()
    {
        if (Character.FirstModifier(IDs.Tipsy) is { } tipsy)
        {
            tipsy.Duration = Rounds;
            tipsy.EndTime = CurrentTurn + Rounds;
            if (tipsy.Stack > Enough)
                return;
        }
        if (!Character.IsJoinedSchool && !Character.StandsForMember)
        {
            AddModifier(this, IDs.Tipsy, Rounds, OwnBottle);
            return;
        }
        if (Items.GetBestBySubType(ItemKind.Wine, inBackpack: Character.IsTraveling) is not { Info: { } kind } wine)
            return;
        if (!Character.StandsForMember)
        {
            Fight.Tell(Texts.FormatNextLine("Fight.Drinks", Name, wine.GetName()), this, this);
            Items.ConsumeStack(wine.ID, 1);
        }
        AddModifier(this, IDs.Tipsy, Rounds, Math.Max(0, kind.Grade - 1) * 5 + 3);
    }
}
