using System.Buffers;
using System.Text;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Script;

public sealed class FunctionTableTests
{
    /// <summary>They begin or end the whole game; what they do is played elsewhere.</summary>
    static readonly string[] beyondCalling = ["StartGame", "GameOver"];

    /// <summary>Authors err, people die, things are sold: no function may fail for that.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    [MeantToFail]
    public void EveryFunctionCanBeCalled(bool withWhatExists)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var members = People.GetPlayerChrIDList();
        var stranger = People.GenerateCharacter("disciple")!;
        Fight.EnterBattle(new(BattleType.Compete, "", [members[0]], [stranger.ID]));
        var samples = withWhatExists ? SamplesOfAll(members) : [];

        var failed = new List<string>();
        foreach (var function in FunctionModel.Functions.All.Where(static f => f.ReturnType != ArgumentType.Event && !beyondCalling.Contains(f.Name)))
        {
            using var context = Contexts.Lend();
            context.SetObjectArg(ContextArgType.CurTrigger, new Trigger { ID = "test" }); // no script runs without one
            var call = new CustomFunction { FuncType = function.Name };
            foreach (var (type, _, _, _) in function.Parameters)
            {
                context.CacheObj(type, samples.TryGetValue(type, out var sample) ? sample : Any(type, withWhatExists));
                var argument = ScriptText.ReadCall($"GetCacheObjWithStringKey('{type}')");
                call.ArgList.Add(new() { ParamIndex = call.ArgList.Count, FunctionValue = argument });
            }
            call.Execute(context);
            if (call.HasFailed)
                failed.Add(function.Head);
        }
        Assert.Empty(failed);
    }

    /// <summary>One of each type that names something; of the others any number or word will do.</summary>
    static Dictionary<string, FunctionReturnData> SamplesOfAll(List<int> members)
    {
        string place = Map.CurMapID, region = Map.CurRegionID;
        var people = new List<MapEntityData>();
        Entities.CreateEntityData("disciple", 1, people);
        Map.MoveEntity(place, region, people[0]);
        var remains = Entities.CreateCorpseEntity((CharacterEntity)people[0]);
        var things = new List<ItemData>();
        Items.GenerateItemDataFromInfo(OwnSchool.GameData.InitialItemMap.Keys.First(), things, 1, 0);
        string kind = things[0].InfoID;
        var wounded = People.GetChrByID(members[0])!;
        wounded.AddModifier("bleeding", Modifier.Lasting, 2);
        int wound = wounded.FirstModifier("bleeding")!.ID;
        var skill = Skills.GetAllMartialSkillInfos().Values.First();
        FunctionReturnData person = people[0].ID, persons = FunctionReturnData.Of(new List<string> { people[0].ID });
        return new()
        {
            ["Character"] = members[0], ["CharacterList"] = FunctionReturnData.Of(new List<int>(members)),
            ["Map"] = place, ["MapRegion"] = $"{place}/{region}",
            ["MapEntityData"] = person, ["CharacterEntity"] = person, ["MapEntityList"] = persons, ["CharacterEntityList"] = persons,
            ["MapEntityInfo"] = people[0].InfoID, ["CorpseEntity"] = remains.ID,
            ["ItemInfo"] = kind, ["ItemData"] = things[0].ID, ["ItemInfoList"] = FunctionReturnData.Of(new List<string> { kind }),
            ["ItemDataList"] = FunctionReturnData.Of(new List<int> { things[0].ID }),
            ["Modifier"] = wound, ["ModifierList"] = FunctionReturnData.Of(new List<int> { wound }), ["ModifierInfoID"] = "bleeding",
            ["Family"] = Alliances.GetSchools().First().ID, ["FairylandID"] = "fog-market",
            ["AccumulatePoint"] = PointStores.GameData.AccumulatePointInfoMap.Keys.First(),
            ["KnowledgeID"] = Knowledge.GameData.SchoolKnowledgeIDList[0], ["MartialID"] = Skills.GetBasicMartialSkillID(MartialSkillType.Fist),
            ["CharacterExperience"] = People.DrawReturn(),
            ["MartialData"] = FunctionReturnData.Of(new MartialSkillData(skill.ID)), ["MartialMove"] = skill.MovesInfoMap.GetAt(0).Value.Path,
            ["BattleEntity"] = FunctionReturnData.Of(Fight.Entities[0]),
            ["BattleEntityList"] = FunctionReturnData.Of(new List<object>(Fight.Entities)),
        };
    }

    static FunctionReturnData Any(string type, bool exists) => ArgumentType.KindOf(type) switch
    {
        ValueKind.Int => exists || ArgumentType.WordOf(type, 1) != "1" ? 1 : -1, // no author gets past the builder with a wrong word
        ValueKind.Float => exists ? 1f : -1f,
        ValueKind.Bool => exists,
        ValueKind.Text => "nobody",
        ValueKind.IntList when exists => FunctionReturnData.Of(new List<int> { 1 }),
        ValueKind.TextList when exists => FunctionReturnData.Of(new List<string> { "nobody" }),
        _ => default,
    };

    [Fact]
    public void WhatIsWrittenWithFormerNamesStillRuns()
    {
        var call = ScriptText.ReadCall("GetRandomQuestEntity(GetRandomQuestByDTrigger(7), 0)");
        Assert.Equal(("GetErrandEntity", "GetErrandByTrigger"), (call.FuncType, call.GetArg(0)!.FunctionValue!.FuncType));
    }

    /// <summary>What an author reads at the desk is what stands in his table.</summary>
    [Fact]
    public void EveryCallOfTheGameIsWrittenAsItIsRead()
    {
        using var game = new WholeGame();
        foreach (var call in Triggers.GetAllTriggers().SelectMany(static trigger => trigger.Events.Concat(trigger.Conditions).Concat(trigger.Actions)))
            Assert.Equal(Saved(call), Saved(ScriptText.ReadCall(ScriptText.Write(call))));

        static string Saved(CustomFunction call)
        {
            var text = new ArrayBufferWriter<byte>();
            Json.Write(text, call);
            return Encoding.UTF8.GetString(text.WrittenSpan);
        }
    }
}
