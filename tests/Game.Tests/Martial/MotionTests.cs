/*
 * Tests motions from three sides: the values read between keys, the time a blow takes in a running
 * battle, and what the builder tells an author about faulty motion data. The first needs nothing
 * but a MotionInfo made by hand. The second starts a whole game and steps a battle until an attack
 * begins and then until it is over. The third writes a JSON file into a test game's folder, runs
 * the builder over it and compares the printed problems with a list.
 */
using Songfeng.ContentBuilder;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Martial;

public sealed class MotionTests
{
    /// <summary>It begins at rest, moves evenly over keys that don't speak of it, and stays where it has got to.</summary>
    [Theory]
    [InlineData(0, 0, 2)]
    [InlineData(6, 10, 2)]
    [InlineData(12, 20, 2)]
    [InlineData(15, 15, 1.5f)]
    [InlineData(18, 10, 1)]
    [InlineData(60, 10, 1)]
    public void WhatAKeyLeavesOutGoesOnEvenly(int frame, float x, float size)
    {
        // Key 9 names neither X nor Size, so X runs from 0 at frame 0 to 20 at frame 12 as if it
        // weren't there: frame 6 gives 10. Frame 15 is halfway from 12 to 18, hence 15 and 1.5.
        // Key 30 is empty, so the values of key 18 hold to the end and beyond.
        var motion = new MotionInfo
        {
            Keys = { [0] = new() { Size = 2 }, [9] = new() { Alpha = 0 }, [12] = new() { X = 20, Size = 2 }, [18] = new() { X = 10, Size = 1 }, [30] = new() },
        };
        // The last argument is the value at rest, used where no key has spoken yet: X has none at
        // frame 0 and starts from 0.
        Assert.Equal((x, size), (motion.At(frame, static key => key.X, 0), motion.At(frame, static key => key.Size, 1)));
    }

    [Fact]
    public void ABlowLandsWhenItIsSeenToLand()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        // With one movement for all moves it doesn't matter which of them the fighters choose; the
        // time measured below is the same.
        foreach (var move in Skills.GetAllMartialSkillInfos().Values.SelectMany(static skill => skill.MovesInfoMap.Values))
            move.Movement = "sheathed-first";
        Fight.EnterBattle(new(BattleType.Compete, "", [People.GenerateCharacter("disciple")!.ID], [People.GenerateCharacter("disciple")!.ID]));
        Fight.AutoBattle = true;
        // This stops right after the step that began the attack, so the count below starts with
        // the next step.
        TestGame.Repeat(static () => Fight.Step(.01f), until: static () => IsAnybodyStriking);
        int steps = 0;
        TestGame.Repeat(() =>
        {
            Fight.Step(.01f);
            steps++;
        }, until: static () => !IsAnybodyStriking);
        // At .01 a step this is .94 to .97 of battle time; the range leaves room for rounding in
        // the sum of many small steps.
        Assert.InRange(steps, 94, 97);
    }

    /// <summary>
    /// Both must hold: the fighter is still before his act, and the act is an attack. It is worked
    /// out anew on each call, so the loops above see the battle as it is after their last step.
    /// </summary>
    static bool IsAnybodyStriking => Fight.Entities.Any(static one =>
        one is { State: BattleEntityState.PreAct, CurrentAction.ActionType: BattleActionType.Attack });

    [Fact]
    public void AnAuthorIsToldOfWhatCantBeShownWithTheLineOfTheKey()
    {
        using var game = new TestGame(("data/Martial/Motions/all.json", """
            {
              "strike": { "Keys": { "0": { "Pose": "idle-0" }, "9": { "Pose": "idle-0", "Event": "lands" } } },
              "roll": { "Keys": {
                "0": { "Pose": "idle-0" },
                "9": { "Pose": "dogde-4", "Size": 2 },
                "10": { "Pose": "special-40" },
                "30": { "Pose": "fall-3", "Event": "lands" },
                "24": { "Pose": "fall-4", "Event": "lands" },
                "150": { "X": 0 } } },
              "late": { "Keys": {
                "3": { "Pose": "idle-0" },
                "9": { "Pose": "idle-0" } } },
              "fine": { "Keys": { "0": { "Pose": "idle-0" }, "9": { "Pose": "strike-5", "Event": "lands" } } },
              "pop": { "Keys": {
                "0": { "Picture": "beside_big-pit" },
                "9": { "Pose": "idle-0", "Event": "lands" } } },
              "still": { "Keys": { "0": { "Picture": "icon_gourd" } } }
            }
            """));
        Scene.Reset(); // the builder starts it by itself
        var build = new Build(game.Folder, "", checkOnly: true);
        Builder.RunSteps(build, tellsTimes: false);
        var told = new StringWriter();
        build.Problems.Print(told);
        // The number in front is the line in the JSON above, counted from its opening brace as 1.
        // Keys 9 and 10 share a picture since both give 3 when divided by 3. Nothing is told of
        // "fine", so a sound motion has to pass in silence. The order counts too.
        string[] expected =
        [
            "2: strike: the painter has something of this name already",
            "3: roll: one key needs the Event \"lands\"; 2 have it",
            "5: roll.Keys.9: people keep their Size",
            "5: roll.Keys.9: there is no movement 'dogde'; 'dodge' is the nearest",
            "6: roll.Keys.10: 'special' with sword has pictures special-0 to special-16, and no 'special-40'",
            "6: roll.Keys.10: it is one picture with 9: one is painted for every 3",
            "8: roll.Keys.24: it stands behind 30: frames go upwards",
            "9: roll.Keys.150: its end needs a Pose",
            "9: roll.Keys.150: nothing takes longer than 120 frames",
            "10: late: one key needs the Event \"lands\"; 0 have it",
            "11: late.Keys.3: it begins at frame 0, with a Pose or a Picture",
            "15: pop.Keys.0: nobody can paint 'beside_big-pit'; 'beside_big-pot' is the nearest",
            "16: pop.Keys.9: an effect has no blow: it begins with one",
            "16: pop.Keys.9: an effect is made of pictures, and has no Pose",
            "17: still: it needs a key for its beginning and one for its end",
        ];
        // Only the lines about this file are kept, cut after ".json:" so that folder and path
        // don't matter; TrimEnd takes away the carriage return that Windows leaves before the
        // split.
        Assert.Equal(expected, told.ToString().Split('\n').Where(static line => line.Contains("Motions/all.json:"))
            .Select(static line => line[(line.IndexOf(".json:", StringComparison.Ordinal) + 6)..].TrimEnd()));
    }
}
