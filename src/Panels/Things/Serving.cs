namespace Songfeng.Panels;

/// <summary>Somebody gets a thing to eat, to take or to use.</summary>
static class Serving
{
    /// <summary>Nobody is poisoned by one click too many.</summary>
    public static void Give(Character person, ItemData item, bool isInHurry = false)
    {
        if (item.ContainPoison is null)
            Use();
        else
            UI.Confirm(Texts.FormatTextID("Things.AskPoisoned", item.GetName(), person.Name), Use);

        void Use() => person.UseItem(Items.GetItemDataByID(item.ID), triggerEvent: true, showMsg: true, isInHurry);
    }
}
