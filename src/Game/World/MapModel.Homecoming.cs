namespace Songfeng.Game.World;

/// <summary>Whoever was away for days reads at home in a few words what matters of them, however many lines the chronicle has had since.</summary>
partial class MapModel
{
    const int DaysWorthAWord = 3, MostNamed = 3;

    /// <summary>Whoever has come by with something to sell hears that he doesn't carry it any more. Nobody misses what is left of his meals.</summary>
    static void Unpack()
    {
        var before = Items.GetThings(inBackpack: true).FindAll(static thing => thing.Info!.Type != ItemType.CookedFood);
        Items.MoveAllBackpackItemToInventory(moveTaskItem: false);
        string[] stored = [.. before.Except(Items.GetThings(inBackpack: true)).OrderByDescending(static thing => thing.GetPracticalValue())
            .Select(static thing => thing.GetColorlessName()).Distinct()];
        if (stored.Length > 0)
            RecordModel.Say(RecordType.System, stored.Length > MostNamed ? "Return.StoredMany" : "Return.Stored",
                string.Join('、', stored.Take(MostNamed)));
    }

    void TellWhatHasHappened()
    {
        int days = Time.Today - UserData.LeftOn, food = KitchenModel.GetDaysOfFood();
        if (days < DaysWorthAWord)
            return;
        var home = People.Members.Where(member => UserData.Stayed.ContainsKey(member.ID)).ToList();
        string gone = string.Join('、', UserData.Stayed.Where(one => !home.Exists(member => member.ID == one.Key)).Select(static one => one.Value));
        string hurt = string.Join('、', home.Where(static member => member.IsBadlyHurt).Select(static member => member.Name));
        string hungry = Name(static member => member.IsHungry), leaving = Name(static member => member.Work is { Schedule: DispatchType.Strike });
        string[] told =
        [
            Texts.FormatTextID("Return.Days", Texts.GetChineseAmount(days)),
            gone.Length > 0 ? Texts.FormatTextID("Return.Gone", gone) : "",
            hurt.Length > 0 ? Texts.FormatTextID("Return.Hurt", hurt) : "",
            hungry.Length > 0 ? Texts.FormatTextID("Return.Hungry", hungry) : "",
            leaving.Length > 0 ? Texts.FormatTextID("Return.Leaving", leaving) : "",
            gone.Length + hurt.Length + hungry.Length + leaving.Length == 0 && home.Count > 0 ? Texts.GetText("Return.AllWell") : "",
            food > 0 ? Texts.FormatTextID("Return.Food", Texts.GetChineseAmount(food)) : Texts.GetText("Return.NoFood"),
        ];
        Records.AddRecord(RecordType.School, string.Concat(told));
        GlobalManager.Panels.Tell(string.Join('\n', told.Where(static line => line.Length > 0)));

        // Where nobody has cooked all forty are hungry.
        string Name(Func<Character, bool> isSo)
        {
            string[] all = [.. home.Where(isSo).Select(static member => member.Name)];
            string named = string.Join('、', all.Take(MostNamed));
            return all.Length > MostNamed ? Texts.FormatTextID("Return.Many", named, Texts.GetChineseAmount(all.Length)) : named;
        }
    }
}
