using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Stories;

/// <summary>What the player is told unasked.</summary>
public sealed class TipTests : IDisposable
{
    readonly WholeGame game = new();

    public TipTests() => WholeGame.Found();

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhatIsMissingIsSpokenOf()
    {
        int member = People.GetPlayerChrIDList()[1];
        var who = People.GetChrByID(member)!;
        foreach (var type in (ReadOnlySpan<ItemType>)[ItemType.Equipment, ItemType.ProduceMaterial, ItemType.CookedFood])
            foreach (int thing in Items.GetInventoryList(type).ToArray())
                Items.ConsumeInventoryItemByDataID(thing, Items.GetItemDataByID(thing)!.Amount);
        Rulebook.Hold(
            ("the hurt are spoken of, and can't wait", (true, 2), () =>
            {
                who.AddInjury("bruise", 40_000);
                return Hear(TipType.ChrInjury);
            }),
            ("who has no bed is spoken of", (true, 1), () =>
            {
                if (Houses.GetHouseByChrID(member) is { } house)
                    Houses.SetHouseOwner(house, null);
                return Hear(TipType.UnAssignHouse);
            }),
            ("who works with bare hands is spoken of", (true, 1), () =>
            {
                Timetable.ScheduleChr(member, DispatchType.Mine, WorkData.Nowhere);
                return Hear(TipType.LackTool);
            }),
            ("who does nothing is spoken of", (true, 0), () =>
            {
                Timetable.UnScheduleChr(member);
                who.Work!.OffWork = false;
                return Hear(TipType.ChrIdle);
            }),
            ("food for five days is little", (true, false), static () => (IsLittle(5), IsLittle(6))));

        static bool IsLittle(int days)
        {
            TestGame.Repeat(static () => Items.CreateItemInInventory("food-bun", 1, 0, showLog: false), () => KitchenModel.GetDaysOfFood() == days);
            Notices.Evaluate();
            return Notices.Live.Any(static tip => tip.Type == TipType.FoodLack);
        }

        (bool IsHeardOf, int Urgency) Hear(TipType about)
        {
            Notices.Evaluate();
            return Notices.Live.FirstOrDefault(tip => tip.Type == about) is { } tip ? (tip.ChrIDList.Contains(member), tip.Urgency) : default;
        }
    }
}
