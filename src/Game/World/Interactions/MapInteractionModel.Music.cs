namespace Songfeng.Game.World;

/// <summary>An evening at the house of music: songs, wine and good company.</summary>
partial class MapInteractionModel
{
    const int EveningMinutes = 1440;

    static void ListenToMusic(CharacterEntity host, Character leader) => SpendEvening(GeneralInteractionType.ListenMusicInBrothel, host, leader, ["Music.Begins", "Music.Song"], "Music.Ends", "ListenInBrothel", 0);

    static void DrinkToMusic(CharacterEntity host, Character leader) =>
        SpendEvening(GeneralInteractionType.DrinkInBrothel, host, leader, ["Music.Wine", "Music.Tale", "Music.Tea"], "Music.WineEnds", "DrinkInBrothel", liking: 10_000);

    static void SpendEvening(GeneralInteractionType what, CharacterEntity host, Character leader, string[] told, string end, string feeling, int liking)
    {
        if (leader.Age < Character.AdultAge || host.Character is not { Age: >= Character.AdultAge })
            return;
        AskPrice(what, host, LocalizationManager.Instance.GetText("Money.NotEnough"), price => TakeTime(host, told, () =>
        {
            ItemModel.Instance.AddMoney(-price, true);
            RecordModel.Say(end);
            leader.AddStaticModifier(feeling, EveningMinutes);
            host.ChangeImpressionOfLeader(liking, ignoreFactor: true);
        }));
    }
}
