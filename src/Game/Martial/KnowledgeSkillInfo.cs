namespace Songfeng.Game.Martial;

/// <summary>A book that teaches a knowledge from one level up to another.</summary>
public sealed class KnowledgeBook
{
    /// <summary>The kind of thing.</summary>
    [Names("ItemInfo")]
    public string InfoID = "";

    /// <summary>It serves from the first up to, but without, the last.</summary>
    public int MinLvl, MaxLvl;
    public float Factor = 1;

    /// <summary>Lines that its readers quote.</summary>
    public List<string> ContentTexts = [];

    public bool Serves(int level) => level >= MinLvl && level < MaxLvl;
}

/// <summary>What is no fighting: reading, healing, cooking, mining …</summary>
public sealed class KnowledgeSkillInfo : TableEntry
{
    /// <summary>The picture in lists.</summary>
    public string Icon = "";
    public List<KnowledgeBook> KnowledgeBooks = [];
    public Dictionary<PrerequisiteType, SkillPrerequisite>? PrerequisiteMap;

    /// <summary>Must hold before somebody teaches it.</summary>
    [Names("Trigger")]
    public string? TriggerID;

    /// <summary>How far others can teach it, and how much they must think of the pupil.</summary>
    public int MaxTeachLevel, RequiredFavor, FavorFactor;

    public string GetBookContent(string bookID, string textID) => Words[bookID]?.GetText(textID) ?? "";

    /// <summary>The book that serves somebody of this level.</summary>
    public KnowledgeBook? BookFor(int level)
    {
        foreach (var book in KnowledgeBooks)
            if (book.Serves(level))
                return book;
        return null;
    }

    public IEnumerable<KeyValuePair<string, int>> Required(PrerequisiteType kind) =>
        PrerequisiteMap?.GetValueOrDefault(kind)?.DataMap ?? Enumerable.Empty<KeyValuePair<string, int>>();

    public string GetRequirementsText()
    {
        var known = (PrerequisiteType kind) =>
            from wanted in Required(kind)
            let other = Knowledge.GetKnowledgeInfoByID(wanted.Key)
            where other is not null
            select (Name: other.GetName(), Level: wanted.Value);
        string levels = string.Join("，", known(PrerequisiteType.KnowledgeLevel).Select(other => $"{other.Name}≥{other.Level}"));
        string limits = string.Join("、", known(PrerequisiteType.KnowledgeLimit).Select(other => other.Name));
        return string.Join('\n', new[] { levels, limits.Length > 0 ? Texts.FormatTextID("Skill.NotAbove", limits) : "" }
            .Where(static line => line.Length > 0)
            .Select(static line => $"·<indent=1em>{line}</indent>"));
    }

    public string GetBookText() => string.Join('\n',
        from book in KnowledgeBooks
        where Items.TryGetItemInfo(book.InfoID, out _)
        select Texts.FormatTextID("BookLevels", Items.ItemInfoMap[book.InfoID].GetName(), book.MinLvl, book.MaxLvl)
            + (Knowledge.HasCollectKnowledgeBook(book.InfoID) ? "" : $"<color=#808080>{Texts.GetText("NotCollected")}</color>"));
}

/// <summary>A level of some knowledge that something asks for.</summary>
public readonly record struct KnowledgeRequirement([property: Names("KnowledgeID")] string KnowledgeID, CompareType CompareType, int Value)
{
    public bool Check(Character character) => Comparing.Compare(character.GetKnowledgeLevel(KnowledgeID), Value, CompareType);
}
