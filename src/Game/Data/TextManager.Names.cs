using System.Globalization;

namespace Songfeng.Game.Data;

/// <summary>What decides how people address each other.</summary>
public readonly record struct Addressed(int Age, GenderType Gender, CharacterClass Class = CharacterClass.Default)
{
    public bool IsMale => Gender == GenderType.Male;
}

public sealed partial class TextManager
{
    /// <summary>The words for men and for all others by how many years the speaker is older, the highest first.</summary>
    static readonly (int Older, string Male, string Other)[]
        polite = [(30, "Address.LittleBrother", "Address.Miss"), (10, "Address.YoungHero", "Address.Miss"),
            (int.MinValue, "Address.YoungHero", "Address.Miss")],
        familiar = [(30, "Address.LittleBrother", "Address.Miss"), (10, "Address.YoungHero", "Address.Miss"),
            (0, "Address.Brother", "Address.YoungerSister"), (int.MinValue, "Address.ElderBrother", "Address.ElderSister")],
        rude = [(10, "Address.RudeBoy", "Address.RudeGirl"), (int.MinValue, "Address.RudeMan", "Address.RudeWoman")],
        fellow = [(1, "Address.JuniorBrother", "Address.JuniorSister"), (int.MinValue, "Address.SeniorBrother", "Address.SeniorSister")];

    NameData nameData = new();

    public NameSounds NameSounds { get; private set; } = new(new());

    public string GenerateSurname() => Draw(nameData.SurNameList);

    /// <summary>The longest known surname with which the name begins; else its first character.</summary>
    public string GetSurname(string name) =>
        nameData.SurNameList.Where(known => known.Length < name.Length && name.StartsWith(known, StringComparison.Ordinal)).MaxBy(known => known.Length)
        ?? GetFirstCharacter(name);

    /// <summary>Rare ones take two places in a text.</summary>
    public static string GetFirstCharacter(string name) => StringInfo.GetNextTextElement(name);

    /// <summary>One that sounds well behind the surname.</summary>
    public string GeneratePersonalName(GenderType gender, string surname) =>
        Draw(nameData.NameMap.GetValueOrDefault(gender == GenderType.Eunuch ? GenderType.Male : gender), surname);

    /// <summary>A full name; without a surname, one is drawn too.</summary>
    public string GenerateChineseName(GenderType gender, string surname)
    {
        string family = surname.Length > 0 ? surname : GenerateSurname();
        return family + GeneratePersonalName(gender, family);
    }

    public string GenerateMonkName(int generation)
    {
        string first = nameData.MonkGenerationNameMap.GetValueOrDefault(generation, "");
        return first + Draw(nameData.MonkNameList, first);
    }

    /// <summary>What a stranger is called politely.</summary>
    public string GetRespectAppellation(Addressed self, Addressed target) => GetText(GetCalling(target) ?? Pick(polite, self, target) switch
    {
        "Address.YoungHero" when !self.IsMale && self.Age - target.Age < 10 => "Address.YoungLord",
        var word => word,
    });

    /// <summary>What friends call the school's leader behind the surname.</summary>
    public string GetFamiliarAppellation(Addressed self, Addressed target) => GetText(GetCalling(target) ?? Pick(familiar, self, target) switch
    {
        "Address.Brother" when !self.IsMale => "Address.YoungLord",
        "Address.YoungerSister" when self.Gender != target.Gender => "Address.Miss",
        var word => word,
    });

    /// <summary>What members of one school call each other behind the surname.</summary>
    public string GetSibling(Addressed self, Addressed target) => GetText(Pick(fellow, self, target));

    public string GetRudeAppellation(Addressed self, Addressed target) => GetText(Pick(rude, self, target));

    /// <summary>How somebody looks, in words.</summary>
    /// <param name="which">Many look equally well, and each of them in his own way.</param>
    public string GetAppearanceDesc(GenderType gender, int appearance, int which = 0)
    {
        const int pointsPerStep = 7, lastStep = 7;
        string step = $"{Math.Clamp((appearance - 1) / pointsPerStep, 0, lastStep)}";
        return GetLine((gender == GenderType.Female ? "Looks.Female." : "Looks.Male.") + step, which);
    }

    /// <summary>What somebody modest says for "I".</summary>
    public string GetSelfPoliteAppellation(Addressed who) => GetText(who switch
    {
        { Gender: GenderType.Female, Class: CharacterClass.Bonze } => who.Age < 50 ? "Self.Nun" : "Self.OldNun",
        { Gender: GenderType.Female, Class: CharacterClass.Taoist } => "Self.TaoistNun",
        { Gender: GenderType.Female } => who.Age < 24 ? "Self.Girl" : who.Age < 50 ? "Self.Woman" : "Self.OldWoman",
        { Class: CharacterClass.Bonze } => who.Age < 50 ? "Self.Monk" : "Self.OldMonk",
        { Class: CharacterClass.Taoist } => who.Age < 50 ? "Self.Taoist" : "Self.OldTaoist",
        { Class: CharacterClass.Scholar } => who.Age < 30 ? "Self.Scholar" : "Self.OldScholar",
        _ => who.Age < 50 ? "Self.Man" : "Self.OldMan",
    });

    /// <summary>What somebody arrogant says for "I".</summary>
    public string GetSelfRudeAppellation(Addressed who) => GetText(who switch
    {
        { Gender: GenderType.Female, Class: CharacterClass.Bonze } => who.Age < 50 ? "SelfRude.Nun" : "SelfRude.OldNun",
        { Gender: GenderType.Female, Class: CharacterClass.Taoist } => "SelfRude.TaoistNun",
        { Gender: GenderType.Female } => who.Age < 20 ? "SelfRude.Girl" : who.Age < 40 ? "SelfRude.Woman" : "SelfRude.OldWoman",
        { Class: CharacterClass.Bonze } => who.Age < 50 ? "SelfRude.Monk" : "SelfRude.OldMonk",
        { Class: CharacterClass.Taoist } => who.Age < 30 ? "SelfRude.Taoist" : "SelfRude.OldTaoist",
        { Class: CharacterClass.Scholar } => who.Age < 50 ? "SelfRude.Scholar" : "SelfRude.OldScholar",
        _ => who.Age < 20 ? "SelfRude.Youth" : who.Age < 40 ? "SelfRude.Man" : "SelfRude.OldMan",
    });

    /// <summary>Whoever has left home for a temple is called by that, whatever his age.</summary>
    static string? GetCalling(Addressed who) => who.Class switch
    {
        CharacterClass.Bonze => "Address.Monk",
        CharacterClass.Taoist => "Address.Taoist",
        _ => null,
    };

    static string Pick((int Older, string Male, string Other)[] words, Addressed self, Addressed target)
    {
        foreach (var (older, male, other) in words)
            if (self.Age - target.Age >= older)
                return target.IsMale ? male : other;
        return "";
    }

    /// <summary>The one that is drawn, or else the next that isn't heard as something else behind what stands before it.</summary>
    string Draw(List<string>? words, string before = "")
    {
        if (words is not { Count: > 0 })
            return "";
        int drawn = GameRandom.Range(0, words.Count);
        for (int i = 0; i < words.Count; i++)
            if (words[(drawn + i) % words.Count] is var word && !NameSounds.IsMisheard(before + word))
                return word;
        return words[drawn];
    }
}
