using System.Collections;
using System.Text.Json.Serialization.Metadata;
using Songfeng.Art.Scenery;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Checks what can be seen from a single thing, wherever a table has it, and what no two may have in common. Each rule is a
/// row here, and says what is wrong.
/// </summary>
static class SenseStep
{
    const int MapWidth = 1920, MapHeight = 1080, Seasons = TimeModel.SeasonsPerYear;

    static readonly ILookup<Type, Func<object, string?>> rules = ((IEnumerable<(Type Type, Func<object, string?> Find)>)
    [
        Rule<RecipeInfo>(static recipe => recipe.Amount < 1 ? "nothing comes of it: Amount" : null),
        Rule<RecipeInfo>(static recipe => recipe.Materials.ContainsKey(recipe.ItemInfoID) ? "it is made of itself" : null),
        Rule<RecipeInfo>(static recipe => recipe.Materials.Count == 0 ? "it is made of nothing: Materials" : null),
        Rule<ItemInfo>(static thing => Enum.TryParse<WeaponKind>($"{thing.SubType}", out var kind) && thing.GetProperty(ItemProperty.EquipType) != (int)kind
            ? $"nobody fights with it: a {kind} has the {ItemProperty.EquipType} {(int)kind}" : null),
        Rule<ItemInfo>(static thing => thing.AddProperties?.Exists(static change => change.EffectType == PropertyEffectType.Restore) == true
            && !thing.CheckAttributes(ItemInfoAttributes.Useable)
                ? $"it would do good, and nobody can use it: its Attributes want {ItemInfoAttributes.Useable}" : null),
        // What stands in the books that somebody writes in the game, he knows.
        Rule<ItemInfo>(static thing => thing is { SubType: ItemKind.SkillBook, ContainMartial: null, ContainKnowledge: null } && !CodeStep.Names(thing.ID)
            ? "it teaches nothing: ContainMartial" : null),
        Rule<ItemInfo>(static thing => thing.CheckAttributes(ItemInfoAttributes.Salable) && thing.GetProperty(ItemProperty.Value) == 0
            ? "it is for sale, and worth nothing: Value" : null),
        Rule<ModifierInfo>(static state => state.MaxStack > 1 != state.HasFlag(ModifierFlags.Stackable)
            ? $"what comes several times has the Flags {ModifierFlags.Stackable} and a MaxStack" : null),
        Rule<AdditionalProperty>(static change => change is { IsFactor: true, Value.Type: VariableValueType.Value }
            && int.TryParse(change.Value.Value, out int percent) && percent < -100 ? $"nobody loses more than all he has: {percent} percent" : null),
        Rule<AdditionalProperty>(static change => change.Value is { Type: VariableValueType.Value, Value: { } written } && written.Contains('.')
            ? $"nothing comes of a fraction: {written}" : null),
        Rule<AttackEffect>(static effect => effect.RequireAction.Count == 0 ? "nothing sets it off: RequireAction"
            : AttackEffect.Kinds[effect.EffectType].WhyNot(effect.EffectValue, effect.RequireAction.Cast<Enum>())),
        Rule<DefenceEffect>(static effect => effect is { TriggerType: CombatEffectTriggerType.BeforePerform, RequireResult.Count: > 0 }
            ? "nothing has come out before the blow, so it waits for ever: RequireResult"
            : DefenceEffect.Kinds[effect.EffectType].WhyNot(effect.EffectValue, effect.TriggerType)),
        Rule<PerformEffectInfo>(static effect => Blow.Effects[effect.EffectType].WhyNot(effect.Value)),
        Rule<SkillEntry>(static skill => Math.Max(skill.Lvl, skill.MaxLvl) > MartialSkillData.MaxLevel
            ? $"nobody gets beyond level {MartialSkillData.MaxLevel}" : null),
        Rule<PropertyRequirement>(Reach.Judge),
        Rule<KnowledgeRequirement>(Reach.Judge),
        Rule<FestivalLesson>(Reach.Judge),
        Rule<CharacterInfo>(static person => !person.NeedRandomName && person.GetName() == "" ? "it has no name" : null),
        Rule<CharacterInfo>(static person => person is { RandomImage: false, ImageSet: null } ? "nobody knows how it looks: RandomImage or ImageSet" : null),
        Rule<CharacterInfo>(static person => person.AllianceID == "" ? "it belongs to nobody: AllianceID" : null),
        Rule<CharacterInfo>(static person => IsHuman(person) ? FindYoung(person.Age) : null),
        Rule<CharacterPreset>(static drawn => drawn.RandomAge ? FindYoung(drawn.MinAge) : null),
        Rule<CharacterInfo>(static person => Ages.Judge(person.GetDesc(), person.Age)),
        Rule<CharacterSetting>(static past => Texts.ContainsText(past.Desc) ? Ages.Judge(Texts.GetText(past.Desc), past.MinAge) : null),
        Rule<ShopInfo>(static shop => shop is { UseTemplate: false, GoodsList: [] } ? "its shelves are empty: GoodsList, or UseTemplate" : null),
        Rule<ShopInfo>(static shop => FindText($"Trade.{shop.Type}", "", ".Says")),
        Rule<ShopInfo>(static shop => shop.UseTemplate && (int)shop.Type >= Shops.GameData.ShopTemplateList.Count
            ? $"nobody says what all shops of the type {shop.Type} have: ShopTemplateList has a row for each" : null),
        Rule<BuildingInfo>(static building => building.Looks.FindIndex(static look => look.If is null) is >= 0 and var always
            && always < building.Looks.Count - 1
            ? $"it always has its look {always}, and never one behind that: If" : null),
        Rule<MapInfo>(static place => place.IsShow && place is not { PosX: > 0 and < MapWidth, PosY: > 0 and < MapHeight }
            ? $"it would lie beside the map, which goes to {MapWidth}, {MapHeight}" : null),
        Rule<MapInfo>(static place => place.IsShow && WorldLand.IsAtSea(place.PosX, place.PosY) ? "it would lie in the sea: PosX, PosY" : null),
        Rule<MapInfo>(static place => place.IsShow && Map.GetMapInfo(place.NearestCity) is { } city
            && Map.GetAllMapInfos().Values.FirstOrDefault(other =>
                other.MapType == city.MapType && DistanceOf(place, other) * 2 < DistanceOf(place, city)) is { } near
                ? $"'{near.ID}' lies much nearer than '{city.ID}': NearestCity" : null),
        Rule<MapInfo>(static place => place.RegionDataDict.Keys.Where(region => string.IsNullOrEmpty(place.Words[region]?.GetText("Name")))
            .Select(static region => $"its region '{region}' has no name").FirstOrDefault()),
        Rule<EntityPlace>(static place => place.LocationID == "" ? "it stands nowhere: LocationID and RegionID say where" : null),
        Rule<EntityPlace>(static place => place.InfoID is null || place.InfoID == place.ID ? Known.WhyNot("MapEntityInfo", place.ID) : null),
        Rule<EntityPlace>(static place => place.Type == MapEntityType.Item
            && Items.TryGetItemInfo(Entities.GetEntityInfo(place.InfoID)?.TargetID, out var thing) && place.InitialCount > thing.MaxStack
            ? $"only {thing.MaxStack} of it can lie in one place: InitialCount" : null),
        Rule<CharacterInfo>(static person => FindMisfit(person.EquipMap.Values.Select(static model => model.InfoID), person.Gender)),
        Rule<CharacterPreset>(static drawn => drawn.ClothMap?.Select(static worn => FindMisfit(worn.Value, worn.Key)).OfType<string>().FirstOrDefault()),
        Rule<MartialSkillInfo>(static skill => skill.MovesInfoMap.Keys
            .Except(ListedIn(skill)).Except(skill.MovesInfoMap.Values.SelectMany(static move => move.SubMoveList ?? []))
            .Select(static move => $"nobody ever makes the move {move}: it is in no list of moves").FirstOrDefault()),
        // What only follows another move isn't learnt.
        Rule<MartialMoveInfo>(static move => move is { RequiredChoke: > 0, HideInBattle: false }
            && Skills.GetSkillInfoByID(move.SkillID) is { } skill && ListedIn(skill).Contains(move.ID)
            && MartialSkillModel.GetChokePointByLevel(skill, MartialSkillData.MaxLevel) is var most && move.RequiredChoke > most
                ? $"nobody ever learns it: its RequiredChoke is {move.RequiredChoke}, and {most} is the most for this skill" : null),
        Rule<BountyInfo>(static notice => Bounties.GameData.TemplateIDList.Count is var levels && notice.MaxLevel >= levels
            ? $"nobody is wanted beyond level {levels - 1}" : null),
        Rule<BountyInfo>(static notice => notice.MaxLevel - notice.MinLevel + 1 is var levels
            && (notice.Rewards.Count != levels || notice.CoagentCountList.Count != levels)
                ? $"it wants Rewards and CoagentCountList for {levels} levels" : null),
        Rule<BountyReward>(static reward => reward is { Contribution: < 0 } or { Prestige: < 0 } or { Money: < 0 } or { Potential: < 0 }
            ? "a reward takes nothing away" : null),
        Rule<TimeTable>(static hours => hours.DateTime is { Months: 0, Days: 0 } && hours.Duration > TimeModel.QuartersPerDay
            ? $"it begins anew each day, which has {TimeModel.QuartersPerDay} quarters: Duration" : null),
        Rule<FestivalInfo>(static feast => feast.StartTime is { Months: >= 1 and <= Seasons, Days: >= 1 and <= TimeModel.DaysPerSeason, Hours: < 24 }
            ? null : "there is no such day"),
        Rule<CropInfo>(static crop => crop.SeasonFlags.Count != Seasons ? "its SeasonFlags are for the four seasons, from spring on"
            : crop.SeasonFlags.Contains(true) ? null : "it grows in no season: SeasonFlags"),
        Rule<CropInfo>(static crop => crop.SeedID != crop.ItemInfoID && Farms.GameData.CropInfoMap.Values.Any(other => other.ItemInfoID == crop.SeedID)
            ? $"another field gives its seed: '{crop.SeedID}'" : null),
        Rule<ForestAreaInfo>(static woods => Forests.GameData.DispatchWorkTypeMap is { Count: > 0 } works && works.Values.Max() >= woods.ObjectMap.Count
            ? $"its ObjectMap wants a list for each of {string.Join(", ", works.OrderBy(static work => work.Value).Select(static work => work.Key))}, "
                + "in this order, and {} where there is nothing" : null),
        Rule<MineAreaInfo>(static mine => mine.OreMap.Keys.Where(static ore => !Mines.GameData.ProductTable.Exists(row => row.ItemInfoIDTable.Contains(ore)))
            .Select(static ore => $"nobody can dig for '{ore}' there: the ProductTable wants a row with it").FirstOrDefault()),
        Rule<KnowledgeSkillInfo>(static knowledge => knowledge.KnowledgeBooks.Zip(knowledge.KnowledgeBooks.Skip(1), static (book, next) =>
            next.MinLvl == book.MaxLvl ? null : $"'{next.InfoID}' doesn't go on where '{book.InfoID}' ends: MinLvl").OfType<string>().FirstOrDefault()),
        Rule<InquiryData>(static asked => asked.Answers is null or [] && asked.TriggerID is null ? "nobody answers it: Answers" : null),
        Rule<FestivalInfo>(static feast => string.IsNullOrEmpty(feast.Story) ? "nothing is told there: Story names its quest"
            : FindText($"Festival.{feast.Story}", ".When", ".Start", ".Story", ".End")
            ?? (feast.Lesson is null ? null : FindText($"Festival.{feast.Story}", ".Lesson"))
            ?? (feast.IsForTwo ? FindText($"Festival.{feast.Story}", ".Partner", ".Two") : null)),
        Rule<FestivalInfo>(static feast => Triggers.GetTrigger(feast.EveningTriggerID)?.Actions.Exists(call => Names(call, feast.Story)) == false
            ? $"its evening '{feast.EveningTriggerID}' doesn't go on with '{feast.Story}'" : null),
        Rule<FestivalInfo>(static feast => Triggers.GetTrigger(feast.EveningTriggerID) is { Actions: var calls }
            && calls.Select(call => CountEvenings(call, feast.Story)).DefaultIfEmpty().Max() is > 0 and var last
            && Quests.GetQuestInfo(feast.Story)?.QuestStageMap is { } told
            && Enumerable.Range(1, last).FirstOrDefault(evening => !told.ContainsKey(evening)) is > 0 and var silent
                ? $"'{feast.EveningTriggerID}' counts to {last}, and '{feast.Story}' has no evening {silent}" : null),
    ]).ToLookup(static rule => rule.Type, static rule => rule.Find);

    /// <summary>By type, what no two of a kind may share.</summary>
    static readonly ILookup<Type, (Func<object, object?> What, string Taken)> apart = ((IEnumerable<(Type Type, Func<object, object?> What, string Taken)>)
    [
        (typeof(MapInfo), static thing => thing is MapInfo { IsShow: true } place ? (place.PosX, place.PosY) : null, "another place lies there"),
        (typeof(ResearchInfo), static thing => thing is ResearchInfo research ? (research.X, research.Y) : null,
            "another research stands there in the tree"),
        (typeof(RecipeInfo), static thing => ((RecipeInfo)thing).ItemInfoID, "another recipe makes the same"),
        (typeof(BackgroundMusic), static thing => thing is BackgroundMusic music ? (music.Place, music.IsNight, music.Season) : null, "then another plays"),
        (typeof(TalkLine), static thing => ((TalkLine)thing).ID, "another line has this id"),
        (typeof(TalkLine), static thing => ((TalkLine)thing).Text, "another line says the same"),
    ]).ToLookup(static row => row.Type, static row => (row.What, row.Taken));

    public static void Run(Build build)
    {
        foreach (var kind in build.Found.Things.GroupBy(static found => found.Thing.GetType()))
        {
            Func<object, string?>[] finders = [.. rules[kind.Key], .. JudgeNumbers(kind.Key, [.. FoundInTables.MembersOf(kind.Key)])];
            if (finders.Length > 0)
                foreach (var (table, path, thing) in kind)
                    foreach (string fault in finders.Select(find => find(thing)).OfType<string>())
                        build.AddProblem(table, path, fault);
            foreach (var (what, taken) in apart[kind.Key])
                foreach (var same in kind.GroupBy(found => what(found.Thing)).Where(static same => same.Key is not (null or "")))
                    foreach (var (table, path, _) in same.Skip(1))
                        build.AddProblem(table, path, $"{taken}: '{same.First().Path}'");
        }
        CheckDays(build);
    }

    /// <summary>People go to one festival at a time.</summary>
    static void CheckDays(Build build)
    {
        int end = 0;
        string last = "";
        foreach (var feast in Festivals.GameData.FestivalInfoMap.Values.OrderBy(Begin))
        {
            if (Begin(feast) < end)
                build.AddProblem("Festival", $"FestivalInfoMap.{feast.ID}", $"'{last}' is on these days: it needs others, by StartTime and Duration");
            (end, last) = (Begin(feast) + feast.Duration, feast.Story);
        }

        static int Begin(FestivalInfo feast) =>
            ((feast.StartTime.Months - 1) * TimeModel.DaysPerSeason + feast.StartTime.Days) * TimeModel.QuartersPerDay
            + feast.StartTime.Hours * TimeModel.QuartersPerHour;
    }

    /// <summary>What goes from one number to another, MinAge and MaxAge or Lvl and MaxLvl, and how many there are of which things.</summary>
    static IEnumerable<Func<object, string?>> JudgeNumbers(Type type, IList<JsonPropertyInfo> members)
    {
        var numbers = members.Where(static member => member.PropertyType == typeof(int))
            .ToDictionary(static member => member.Name, static member => member.Get!);
        // What somebody can do stands in a list of its own: CastDistanceMin and CastDistanceMax.
        foreach (var member in members)
            if (member.PropertyType.GetGenericArguments() is [{ IsEnum: true } words, var kind] && kind == typeof(int)
                && member.PropertyType.IsAssignableTo(typeof(IDictionary)))
                foreach (object word in Enum.GetValues(words))
                    numbers.TryAdd($"{word}", thing => (member.Get!(thing) as IDictionary)?[word] ?? 0);
        foreach (var (name, most) in numbers.Where(static number => number.Key.Contains("Max", StringComparison.Ordinal)))
            foreach (string other in (string[])[name.Replace("Max", "Min"), name.Replace("Max", "")])
                if (numbers.TryGetValue(other, out var least))
                    yield return thing => (int)least(thing)! is var from && (int)most(thing)! is not 0 and var to && to < from
                        ? $"{other} {from} is above {name} {to}" : null;
        foreach (var member in members)
        {
            if (NumberRanges.Judge(type, member) is { } judge)
                yield return judge;
            if (FoundInTables.KindOf(member) == "ItemInfo" && member.PropertyType.IsAssignableTo(typeof(IDictionary<string, int>)))
                yield return thing => ((IDictionary<string, int>?)member.Get!(thing))?.Where(static item => item.Value < 1)
                    .Select(item => $"{member.Name}: there can't be {item.Value} of '{item.Key}'").FirstOrDefault();
        }
    }

    static IEnumerable<int> ListedIn(MartialSkillInfo skill) =>
        ((IEnumerable<Dictionary<MartialSkillType, List<int>>>)[skill.NormalMovesListMap, skill.ActiveMovesListMap, skill.PassiveMovesListMap])
            .SelectMany(static lists => lists.Values).SelectMany(static moves => moves);

    static string? FindText(string start, params ReadOnlySpan<string> keys)
    {
        foreach (string key in keys)
            if (!Texts.ContainsText(start + key))
                return $"there is no text '{start + key}'";
        return null;
    }

    /// <summary>The last year that is told by itself: "CompareValue($tide, &lt;=, 5)".</summary>
    static int CountEvenings(CustomFunction call, string story) =>
        call is { FuncType: "CompareValue", ArgList: [{ ValueType: FunctionValueType.Variable, StringValue: var years }, _, { IntValue: var last }] }
            && years == story
            ? last : call.ArgList.Select(arg => arg.FunctionValue is { } inner ? CountEvenings(inner, story) : 0).DefaultIfEmpty().Max();

    static bool Names(CustomFunction call, string id) =>
        call.ArgList.Exists(arg => arg.StringValue == id || arg.FunctionValue is { } inner && Names(inner, id));

    static double DistanceOf(MapInfo place, MapInfo other) => Math.Sqrt(Math.Pow(place.PosX - other.PosX, 2) + Math.Pow(place.PosY - other.PosY, 2));

    static bool IsHuman(CharacterInfo person) => person.Gender is GenderType.Male or GenderType.Female or GenderType.Eunuch;

    static string? FindMisfit(IEnumerable<string?> worn, GenderType gender) =>
        worn.Where(id => Items.TryGetItemInfo(id, out var thing) && !thing.GenderFlag.Matches(gender))
            .Select(id => $"'{id}' isn't made for {gender}").FirstOrDefault();

    static string? FindYoung(int age) =>
        age < Character.AdultAge ? $"nobody is younger than {Character.AdultAge}: whoever is written so comes with that age" : null;

    static (Type, Func<object, string?>) Rule<T>(Func<T, string?> find) => (typeof(T), thing => find((T)thing));
}
