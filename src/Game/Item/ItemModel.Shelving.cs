namespace Songfeng.Game.Item;

/// <summary>Books leave the storehouse for the shelf, where everybody can learn from them.</summary>
public sealed partial class ItemModel
{
    /// <summary>What lies in the storehouse and is missing on the shelf.</summary>
    public List<ItemData> GetBooksToShelve()
    {
        var books = GetThings(inBackpack: false, ItemType.Book);
        books.RemoveAll(static book => !book.CheckCollectable() || book.CheckCollected());
        return books;
    }

    /// <summary>Of two that teach the same, one stays.</summary>
    public void ShelveAll()
    {
        foreach (var book in GetBooksToShelve())
            if (!book.CheckCollected())
                Shelve(book);
    }

    public void Shelve(ItemData book)
    {
        if (book.Collect())
            ConsumeStack(book.ID, 1);
    }
}
