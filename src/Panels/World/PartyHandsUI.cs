namespace Songfeng.Panels;

/// <summary>Whose hands it is to be: a slip for each of the party. At first it is the leader.</summary>
public sealed class PartyHandsUI : Component, IPanelPart
{
    ItemList HandsList = null!;
    Func<Character, string> describe = null!;
    Action changed = null!;

    public Character Person { get; private set; } = null!;

    /// <param name="describe">What stands on somebody's slip.</param>
    /// <param name="changed">Hears when it is to be somebody else.</param>
    public void Init(Func<Character, string> describe, Action changed)
    {
        this.describe = describe;
        this.changed = changed;
        HandsList.Init();
    }

    public void Show()
    {
        var party = Map.Party.ToList();
        Person = party[0];
        HandsList.Show(party, (slip, member) =>
        {
            slip["Text"].Text = describe(member);
            slip.Toggle.SetQuietly(member == Person);
            slip.SetOnChosen(() =>
            {
                Person = member;
                changed();
            });
        });
    }
}
