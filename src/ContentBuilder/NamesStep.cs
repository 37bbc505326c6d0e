using System.Text.RegularExpressions;
using Songfeng.Art;
using Songfeng.Art.Fighters;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Checks that whatever one table names in another is there: who is missing a sword only shows in play. Members say what
/// they name with <see cref="NamesAttribute"/>; here stands what must fit together besides.
/// </summary>
sealed partial class NamesStep(Build build, string table, string entry)
{
    /// <summary>What somebody or something on the land stands for.</summary>
    static readonly Dictionary<MapEntityType, string> shown = new()
    {
        [MapEntityType.Character] = "CharacterInfoID", [MapEntityType.Item] = "ItemInfo", [MapEntityType.Fixture] = "Fixture",
    };

    const string Flash = "_flash";

    /// <summary>What may be seen where a move lands; what a whole school is known for comes by itself.</summary>
    public static readonly string[] Flashes = [.. Painter.Names.Where(static name => name.EndsWith(Flash, StringComparison.Ordinal))
        .Select(static name => name.Split('_', '-')[1]).Where(static name => Timing.Of(name, Flash[1..]) is { Contact: < 0 })];

    public static void Run(Build build)
    {
        foreach (var (table, path, kind, id) in build.Found.Names)
            if (build.Found.WhyNot(kind, id) is { } fault)
                build.AddProblem(table, path, fault);
        foreach (var (table, path, kind, _) in build.Found.Names.DistinctBy(static name => name.Kind))
            if (Known.All(kind) is null && !ScriptWords.Has(kind))
                build.AddProblem(table, path, $"{nameof(Known)} doesn't say where to look for a {kind}");
        foreach (char letter in Texts.NameSounds.Unread)
            build.AddProblem("Localizations/NameData", "Sounds", $"how is '{letter}' read? Names are made of it");
        foreach (var (id, thing) in Items.ItemInfoMap)
            new NamesStep(build, "ItemInfo/ItemInfo", id).CheckThing(thing);
        foreach (var (id, skill) in Skills.GetAllMartialSkillInfos())
            new NamesStep(build, "Martial/MartialInfo", id).CheckSkill(skill);
        foreach (var (id, knowledge) in Knowledge.GetAllKnowledgeSkillInfos())
            new NamesStep(build, "Knowledge/KnowledgeInfo", id).CheckKnowledge(knowledge);
        foreach (var (id, person) in People.GetAllChrInfoMap())
            new NamesStep(build, "Character/ChrInfo", id).CheckPerson(person);
        foreach (var entity in Entities.Infos)
            if (shown.TryGetValue(entity.Type, out string? kind))
                new NamesStep(build, "MapEntity/MapEntityInfo/MapEntityInfo", entity.ID).Check(kind, [entity.TargetID!]);
        new NamesStep(build, "Modifier", nameof(Modifiers.GameData.StaticModifierIDMap)).Check("ModifierInfoID", Modifiers.GameData.StaticModifierIDMap.Values);
        foreach (var (id, trait) in People.Characteristics)
            new NamesStep(build, "Character/Characteristics", id).Check("ModifierInfoID", trait.ReplaceModifierMap?.Keys ?? Enumerable.Empty<string>());
        foreach (string[] trap in Tower.GameData.TrapInjuryTextList)
        {
            var traps = new NamesStep(build, "Tower", nameof(Tower.GameData.TrapInjuryTextList));
            traps.Check("InjuryID", trap[..1]);
            traps.Check("Text", trap[1..]);
        }
        foreach (var trait in Items.GameData.RandomPropertyMap.Values.OfType<MartialRandomProperty>())
            if (Skills.GetMoves(trait.MartialID, trait.MoveID) is null)
                build.AddProblem("Item/Item", $"RandomPropertyMap.{trait.ID}", "it is for a move that doesn't exist");
        foreach (var (trade, pose) in People.GameData.TradePoses)
            if (!Painter.Names.Any(name => name.StartsWith($"figure_{pose}_", StringComparison.Ordinal)))
                build.AddProblem("Character", $"TradePoses.{trade}", $"nobody can paint somebody in the pose '{pose}'");
        foreach (var weather in Enum.GetValues<Weather>())
            if (Panels.TimeControlBar.GetPicture(weather) is var sky && Painter.Find(sky) is null)
                build.AddProblem("Time", "WeatherInfos", $"nobody can paint '{sky}'; src/Art/Icons/Signs.cs is the place for it");
        CheckPoisons(build);
        foreach (var (number, crop) in Farms.GameData.CropInfoMap)
            if (Panels.PanelFarm.GetPicture(crop, 0) is var field && Painter.Find(field) is null)
                build.AddProblem("Farm", $"CropInfoMap.{number}", $"nobody can paint '{field}'; \"Picture\" can name another crop that it looks like");
        foreach (var (research, recipes) in Recipes.GameData.TechUnlockMap)
        {
            var taught = new NamesStep(build, "Recipe", $"TechUnlockMap.{research}");
            taught.Check("Research", [research]);
            taught.Check("Recipe", recipes);
        }
        foreach (string file in build.Files("data", "*.json"))
            CheckPictures(build, file, build.Read(file));
    }

    void CheckThing(ItemInfo thing)
    {
        foreach (var property in (ItemProperty[])[ItemProperty.Weight, ItemProperty.Value, ItemProperty.ItemUnit])
            if (!thing.Properties.ContainsKey(property))
                Problem($"it has no {property}");
        if (thing.GetName() == "")
            Problem("it has no name");
        if ((uint)thing.GetProperty(ItemProperty.ItemUnit) >= Items.GameData.ItemUnitInfos.Count)
            Problem("nobody knows how it is counted: ItemUnit");
        if (Items.GetSubItemTypeInfo(thing.SubType)?.ParentType != (int)thing.Type)
            Problem($"things of type {thing.Type} have no subtype {thing.SubType}");
        if (thing.Type == ItemType.Equipment && Items.GetEquipmentTypeInfo(thing.GetProperty(ItemProperty.EquipType)) is null)
            Problem("nobody knows where to wear it: EquipType");
        // Pages, tents and slips for the tower speak for themselves.
        if (thing.CheckAttributes(ItemInfoAttributes.Useable) && thing.GetEffectiveUseDesc() == ""
            && thing.GetProperty(ItemProperty.PaperMartialType) < 0 && thing.GetProperty(ItemProperty.RestLevel) <= 0
            && !Tower.GameData.FuUseDescMap.ContainsKey(thing.ID))
            Problem("somebody can use it, and nobody reads what comes of it: its Texts want an EffectiveUseDesc");
        if (Knowledge.GetKnowledgeInfoByID(thing.ContainKnowledge) is { } taught && !taught.KnowledgeBooks.Exists(book => book.InfoID == thing.ID))
            Problem($"'{taught.ID}' doesn't list it among its books");
    }

    static void CheckPictures(Build build, string file, string text)
    {
        foreach (Match found in PictureName().Matches(text))
            if (found.Groups[1].Value is var picture && Painter.Find(picture) is null)
            {
                string ending = Path.GetExtension(picture);
                string? nearest = Spelling.Nearest(picture, Painter.Names.Select(name => name + ending));
                build.Problems.Add(file, Source.LineOf(text, found.Index), $"nobody can paint '{picture}'; '{nearest}' is the nearest");
            }
    }

    /// <summary>Each effect can be mixed, and something comes of it.</summary>
    static void CheckPoisons(Build build)
    {
        var ingredients = Items.ItemInfoMap.Values.Where(thing => thing.PoisonEffects is not null).ToList();
        foreach (var effect in Poisons.Effects)
            if (ingredients.Count(thing => thing.PoisonEffects!.Exists(dose => dose.EffectID == effect.ID)) < PoisonModel.LeastCarriers)
                build.AddProblem("Poison/PoisonEffect", effect.ID, "no two ingredients have it, so nobody can mix it");
        foreach (int grade in ingredients.Select(thing => thing.Grade).Distinct())
            if (!Poisons.GameData.GradeToPoisonTemplateMap.ContainsKey(grade))
                build.AddProblem("Poison/Poison", "GradeToPoisonTemplateMap", $"nothing comes of ingredients of grade {grade}");
    }

    void CheckSkill(MartialSkillInfo skill)
    {
        if (skill.GetName() == "")
            Problem("it has no name");
        Check("MartialID", skill.Required(PrerequisiteType.MartialLevel).Concat(skill.Required(PrerequisiteType.MartialLimit)).Select(wanted => wanted.Key));
        Check("KnowledgeID", skill.Required(PrerequisiteType.KnowledgeLevel).Select(wanted => wanted.Key));
        foreach (var (kind, lists) in (ReadOnlySpan<(MartialMoveType, Dictionary<MartialSkillType, List<int>>)>)
                 [
            (MartialMoveType.Normal, skill.NormalMovesListMap),
            (MartialMoveType.Active, skill.ActiveMovesListMap), (MartialMoveType.Passive, skill.PassiveMovesListMap),
        ])
            foreach (var (type, moves) in lists)
                foreach (int id in moves)
                    if (skill.GetMoveInfo(id) is not { } move || move.SkillType != type || move.MovesType != kind)
                        Problem($"there is no {kind} {type} move {id}");
        foreach (var type in skill.TypeList)
            if (type != MartialSkillType.Force && skill.GetMovesInfoIDList(type) is not [var first, ..])
                Problem($"it has no normal move for {type}");
            else if (skill.GetMovesInfoIDList(type) is [var one, ..] && skill.GetMoveInfo(one)?.RequiredChoke > 0)
                Problem($"a beginner has no normal move for {type}");
        foreach (var move in skill.MovesInfoMap.Values)
            if (skill.GetMovesText(move.ID, "Name") == "" || move.MovesType != MartialMoveType.Passive && skill.GetMovesText(move.ID, "CastDesc") == "")
                Problem($"nothing can be told of the move {move.ID}");
        foreach (var move in skill.MovesInfoMap.Values)
            CheckSight(move);
    }

    /// <summary>The sounds of tables are checked with all others.</summary>
    void CheckSight(MartialMoveInfo move)
    {
        if (move.Movement is { } movement && !Panels.FightShow.Movements.Contains(movement))
            Problem(Spelling.Correct("movement", movement, Panels.FightShow.Movements), $".MovesInfoMap.{move.ID}");
        var effects = Flashes.Concat(Skills.Motions.Values.Where(static motion => motion.IsEffect).Select(static motion => motion.ID));
        if (move.Flash is { } flash && !effects.Contains(flash))
            Problem(Spelling.Correct("flash", flash, effects), $".MovesInfoMap.{move.ID}");
    }

    void CheckKnowledge(KnowledgeSkillInfo knowledge)
    {
        Check("KnowledgeID", knowledge.Required(PrerequisiteType.KnowledgeLevel)
            .Concat(knowledge.Required(PrerequisiteType.KnowledgeLimit))
            .Select(wanted => wanted.Key));
        foreach (var book in knowledge.KnowledgeBooks)
            if (!Items.TryGetItemInfo(book.InfoID, out var thing) || thing.ContainKnowledge != knowledge.ID)
                Problem($"there is no book '{book.InfoID}' that teaches it");
    }

    void CheckPerson(CharacterInfo person)
    {
        foreach (var past in person.CharacterSettings ?? [])
            if (past.Setting is null)
                Problem(Spelling.Correct($"ChrSetting_{past.Type}", past.ID, People.GetChrSettings(past.Type).Keys));
    }

    void Check(string kind, IEnumerable<string> ids)
    {
        foreach (string id in ids)
            if (Known.WhyNot(kind, id) is { } fault)
                Problem(fault);
    }

    void Problem(string what, string part = "") => build.AddProblem(table, entry + part, what);

    /// <summary>Whether this is looked for wherever it stands.</summary>
    public static bool IsPicture(string word) => PictureName().IsMatch($"\"{word}\"");

    /// <summary>What begins like a picture is one, whether its ending is written or not.</summary>
    [GeneratedRegex("""
        "([\w-]+\.png|(?:icon|modifier|star|place|battle|scene|plot|figure|beast)_[\w-]+)"
        """)]
    private static partial Regex PictureName();
}
