namespace Songfeng.Art.Fighters;

/// <summary>How people move, from the guard of each weapon. A blow lands at the frame of the key that says so.</summary>
static class Movements
{
    static readonly Dictionary<(string Weapon, string Movement), Movement<Pose>> all = [];

    public static IEnumerable<string> Names => all.Keys.Select(key => key.Movement).Distinct();

    public static Movement<Pose>? Find(string weapon, string name) => all.GetValueOrDefault((weapon, name)) ?? SpeltMovement.Find(weapon, name);

    static Movements()
    {
        foreach (var (weapon, guard) in guards)
        {
            Pose at = guard, step = guard with { X = 9, Lean = guard.Lean - 6, Foot1 = -4, Foot2 = 34 };

            all[(weapon, "idle")] = Movement.Loop<Pose>(0, 5, (0, at),
                (4, at with { Height = at.Height - 2.2f, Arm1 = at.Arm1 + 3, Arm2 = at.Arm2 - 4, Nod = at.Nod + 2 }), (8, at));
            all[(weapon, "parry")] = Movement.Once<Pose>((0, at), new(2, Block(at), Lands: true), (3, Yielding(at)),
                (6, Yielding(at) with { Lean = -14, Foot1 = -24 }), (9, at));
            all[(weapon, "dodge")] = Movement.Once<Pose>((0, at),
                (2, at with
                {
                    X = 14, Height = 34, Lean = -30, Nod = 8, Arm1 = 150, Reach1 = .9f, Arm2 = -10, Reach2 = .9f, Foot1 = -10, Foot2 = 30, Both = 0,
                }),
                (4, at with
                {
                    X = 17, Height = 32, Lean = -36, Nod = 10, Arm1 = 140, Reach1 = .9f, Arm2 = -20, Reach2 = .95f, Foot1 = -8, Foot2 = 32, Both = 0,
                }),
                (6, step), (8, at));
            all[(weapon, "dread")] = Movement.Once<Pose>((0, at), (1, Dread(at, -10)), (3, Dread(at, -13)), (5, Dread(at, -10)), (7, Dread(at, -14)),
                (9, Dread(at, -11)), (11, Dread(at, -15)), (14, Dread(at, -12))) with { Pace = 8 };
            all[(weapon, "flinch")] = Movement.Once<Pose>((0, at), new(1, Folded(at, 28, 37), Lands: true),
                (3, Folded(at, 34, 35) with { Foot1 = -28 }), (7, Folded(at, 18, 37) with { Foot1 = -14, Foot2 = 34 }), (12, at));
            all[(weapon, "flinchhigh")] = Movement.Once<Pose>((0, at), new(1, Struck(at, -22), Lands: true),
                (3, Struck(at, -34) with { Height = 39, Foot1 = -22, Foot2 = 34, Lift1 = 12 }), (7, Struck(at, -16) with { Foot2 = 34 }), (12, at));
            all[(weapon, "flinchlow")] = Movement.Once<Pose>((0, at), new(1, Doubled(at, 12, 32), Lands: true), (3, Doubled(at, 18, 28)),
                (8, Doubled(at, 14, 30)), (12, at));
            all[(weapon, "hurt")] = Movement.Once<Pose>((0, at), new(1, Folded(at, 40, 35), Lands: true), (3, Folded(at, 46, 32) with { Foot1 = -30 }),
                (6, Folded(at, 26, 35) with { Foot1 = -12, Foot2 = 36 }), (9, Folded(at, 32, 33) with { Foot1 = -26, Foot2 = 22 }), (12, at));
            all[(weapon, "hurthigh")] = Movement.Once<Pose>((0, at), new(1, Struck(at, -28) with { Lift1 = 8 }, Lands: true),
                (3, Struck(at, -46) with { Height = 37, Foot1 = -26, Foot2 = 36, Lift1 = 22 }),
                (6, Struck(at, -20) with { Height = 36, Foot1 = -8, Foot2 = 38 }), (9, Struck(at, -32) with { Height = 34, Foot1 = -20, Foot2 = 30 }),
                (12, at));
            all[(weapon, "thrown")] = Movement.Once<Pose>((0, at), new(1, Folded(at, 44, 38) with { Lift1 = 10 }, Lands: true),
                (4, Folded(at, 50, 46) with { Foot1 = -34, Foot2 = -12, Lift1 = 34, Lift2 = 22 }), new(7, Kneeling(at, 30), Lands: true),
                (12, Kneeling(at, 18)), (17, at));
            all[(weapon, "hurtlow")] = Movement.Once<Pose>((0, at), new(1, Doubled(at, 22, 27), Lands: true), (3, Kneeling(at, 32)),
                (8, Kneeling(at, 24)), (12, at));
            all[(weapon, "fall")] = Movement.Once<Pose>((0, at), new(1, Folded(at, 42, 36) with { Lift1 = 8 }, Lands: true),
                (3, Folded(at, 36, 42) with { Foot1 = -34, Foot2 = -8, Lift1 = 26, Lift2 = 12 }),
                (5, new(14, 30, -34, 150, .95f, 40, .95f, -34, -18, 174, -12, Lift1: 24, Lift2: 14)),
                new(7, down with { Height = 14, Lift1 = 16 }, Lands: true), (8, down with { Height = 16, Lean = -78, Lift1 = 9 }), (10, down));
            all[(weapon, "lie")] = Movement.Loop<Pose>(0, 3, (0, down), (3, down with { Height = 13, Lean = -82 }), (6, down));
            all[(weapon, "rise")] = Movement.Once<Pose>((0, down), (3, sitting), (6, kneeling), (10, at));
            all[(weapon, "rest")] = Movement.Loop<Pose>(0, 4, (0, lotus), (5, lotus with { Height = 15, Arm1 = 118, Arm2 = 60, Nod = -3 }), (10, lotus));
            all[(weapon, "sit")] = Movement.Once<Pose>((0, at), (4, kneeling with { Stowed = 1, Both = 0 }), (7, lotus));
            all[(weapon, "win")] = Movement.Once<Pose>((0, at), (3, salute with { Lean = -2, Nod = -4 }), (5, salute),
                (8, salute with { Lean = 15, Nod = 14 }), (11, salute with { Lean = 15, Nod = 14 }), (14, salute));
            all[(weapon, "breathe")] = Movement.Once<Pose>((0, at), (3, Breath(at, 39, 4, 130, 140, .6f)), (8, Breath(at, 46, -4, 235, 310, .9f)),
                (10, Breath(at, 46, -5, 238, 314, .9f)), (14, Breath(at, 40, 3, 122, 418, .8f)), (17, Back(at, Breath(at, 40, 3, 122, 418, .8f))));
            all[(weapon, "walk")] = Movement.Loop<Pose>(.12f, 12, Step(0, -24, 20, 0, 0), Step(2, -3, -4, 0, 10), Step(4, 20, -24, 0, 0),
                Step(6, -4, -3, 10, 0), Step(8, -24, 20, 0, 0));
            all[(weapon, "throw")] = Movement.Once<Pose>((0, at),
                (3, at with { X = 7, Lean = -10, Arm2 = -38, Reach2 = .75f, Arm1 = 170, Both = 0, Foot1 = -20, Turn = .2f }),
                new(5,
                    at with { X = -12, Height = 38, Lean = 9, Arm2 = -178, Reach2 = 1, Arm1 = 62, Reach1 = .8f, Weapon = 150, Both = 0,
                        Foot1 = -36, Foot2 = 26, Turn = -1.2f }, Lands: true),
                (7, at with { X = -13, Height = 38, Lean = 11, Arm2 = -186, Reach2 = 1, Arm1 = 60, Reach1 = .8f, Weapon = 148, Both = 0,
                    Foot1 = -36, Foot2 = 26, Turn = -1.2f }), (10, at with { Arm2 = at.Arm2 - 360 }));

            Key<Pose> Step(int frame, float foot1, float foot2, float lift1, float lift2) => new(frame, at with
            {
                X = 0, Height = foot1 is > -10 and < 10 ? 45.5f : 42.5f, Lean = 6, Foot1 = foot1, Foot2 = foot2, Lift1 = lift1, Lift2 = lift2, Splay = -1,
                Arm2 = at.Both > 0 ? at.Arm2 : 90 - foot2, Reach2 = .85f, Arm1 = at.Both > 0 ? at.Arm1 : 132 + foot2 * .5f, Reach1 = .78f,
            });
        }
        foreach (var (weapon, name, keys) in blows)
        {
            var guard = guards[weapon];
            all[(weapon, name)] = Movement.Once<Pose>([(0, guard), .. keys, (keys[^1].Frame + 4, Back(guard, keys[^1].Pose))]) with { Cuts = true };
        }
    }

    static readonly Dictionary<string, Pose> guards = new()
    {
        ["sword"] = new(0, 44, 3, 160, .86f, 62, .96f, -18, 18, 204, Turn: -.2f),
        ["blade"] = new(2, 42, 2, 166, .78f, 66, .94f, -20, 20, 236, Turn: .1f),
        ["staff"] = new(1, 42, 5, 158, .7f, 90, .6f, -20, 20, 202, Both: 1),
        ["spear"] = new(2, 41, 6, 152, .62f, 90, .6f, -22, 22, 188, Both: 1),
        ["fists"] = new(0, 42, 5, 192, .86f, 172, .84f, -18, 19, 180),
        ["hidden"] = new(1, 43, 3, 205, .56f, 60, .94f, -17, 19, 240, Turn: .2f),
    };

    static readonly Pose
        down = new(6, 12, -84, 150, .9f, -6, .95f, -36, -33, 174, 4, Lift1: 2),
        sitting = new(8, 13, -16, 120, .8f, 44, .95f, -28, -20, 190, -6),
        kneeling = new(2, 27, 18, 112, .8f, 95, .8f, -17, 24, 200, 12),
        lotus = new(0, 15, 0, 128, .74f, 74, .74f, 8, -8, 0, 4, Stowed: 1, Bend2: -1),
        salute = new(0, 46, 2, 172, .52f, 176, 1, -8, 9, 0, 2, Stowed: 1);

    /// <summary>A pose by the shortest way from another one: nobody unwinds what he has whirled.</summary>
    /// <param name="free">So many degrees are a swing of the arm and stay as they are.</param>
    public static Pose Back(Pose pose, Pose from, float free = 0)
    {
        return pose with { Arm1 = Near(pose.Arm1, from.Arm1), Arm2 = Near(pose.Arm2, from.Arm2), Weapon = Near(pose.Weapon, from.Weapon) };

        float Near(float degrees, float other) => MathF.Abs(other - degrees) < free ? degrees : degrees + 360 * MathF.Round((other - degrees) / 360);
    }

    static Pose Block(Pose at) => at with
    {
        X = 6, Height = 36, Lean = 4, Arm1 = at.Arm1 - 14, Reach1 = 1, Weapon = 266, Arm2 = at.Both > 0 ? at.Arm2 : -46, Reach2 = .9f, Foot1 = -24, Foot2 = 30,
        Nod = 4,
    };

    /// <summary>What he has held out is pressed back to his breast, and he leans against it on his heels.</summary>
    static Pose Yielding(Pose at) => Block(at) with
    {
        X = 14, Height = 32, Lean = -20, Arm1 = at.Arm1 - 26, Reach1 = .66f, Weapon = 284, Foot1 = -30, Foot2 = 36, Nod = 12,
    };

    /// <summary>With empty hands and on soft knees.</summary>
    static Pose Breath(Pose at, float height, float lean, float arm1, float arm2, float reach) => at with
    {
        X = 0, Height = height, Lean = lean, Nod = 2 * lean, Arm1 = arm1, Reach1 = reach, Arm2 = arm2, Reach2 = reach, Both = 0, Stowed = 1, Turn = 0,
    };

    /// <summary>His head flies back. Nothing of him is between him and whoever has struck. What is long can only go up.</summary>
    static Pose Struck(Pose at, float lean) =>
        (at.Both > 0 ? Reeling(at, lean) : Reeling(at, lean) with { Arm1 = 112, Weapon = 52 }) with { Nod = lean * .8f };

    /// <summary>Around what has met his belly, with a hand there. Whoever holds something long stands it on the ground behind him.</summary>
    static Pose Folded(Pose at, float lean, float height) => at with
    {
        X = 10, Height = height, Lean = lean, Nod = -lean * .2f, Arm1 = at.Both > 0 ? 20 : 70, Reach1 = .85f, Weapon = at.Both > 0 ? 280 : 28,
        Arm2 = 140 - lean * .4f, Reach2 = .6f, Foot1 = -20, Foot2 = 28, Both = 0, Turn = .5f,
    };

    /// <summary>He sees it come, from above, and shrinks from it.</summary>
    static Pose Dread(Pose at, float lean) => at with
    {
        X = 7, Height = 37, Lean = lean, Nod = -14, Arm1 = at.Both > 0 ? at.Arm1 : 128, Reach1 = .6f, Arm2 = at.Both > 0 ? at.Arm2 : 196, Reach2 = .62f,
        Foot1 = -12, Foot2 = 28, Turn = .5f,
    };

    /// <summary>On one knee and a hand, where he has come down.</summary>
    static Pose Kneeling(Pose at, float lean) => at with
    {
        X = 4, Height = 22, Lean = lean, Nod = -lean / 2, Arm1 = 104, Reach1 = .98f, Weapon = at.Both > 0 ? 186 : 168, Arm2 = 10, Reach2 = .9f,
        Foot1 = -22, Foot2 = 34, Both = 0,
    };

    /// <summary>Over what has met his legs.</summary>
    static Pose Doubled(Pose at, float lean, float height) => at with
    {
        X = 11, Height = height, Lean = lean, Nod = lean, Arm1 = at.Both > 0 ? 128 : 176, Reach1 = .85f, Weapon = at.Both > 0 ? 176 : 152,
        Arm2 = 170, Reach2 = .8f, Foot1 = -21, Foot2 = 27, Both = 0, Turn = .4f,
    };

    /// <summary>His arms fly up.</summary>
    static Pose Reeling(Pose at, float lean) => at with
    {
        X = 6, Height = 41, Lean = lean, Nod = lean * .35f, Arm1 = 282, Reach1 = .9f, Weapon = 340, Arm2 = 30 + lean, Reach2 = .9f,
        Foot1 = -12, Foot2 = 28, Both = 0, Turn = .7f,
    };

    /// <summary>From the guard and back to it in four frames.</summary>
    static readonly (string Weapon, string Name, Key<Pose>[] Keys)[] blows =
    [
        // a long thrust; a rising cut; a leap that ends in a stab downwards
        ("sword", "strike",
        [
            (3, new(16, 33, -20, 26, .8f, -62, .95f, -26, 32, 190, 4, Lift1: 9, Turn: 1)),
            new(5, new(-16, 33, 19, 181, 1, -26, .95f, -46, 34, 180, -6, Turn: -.9f), Lands: true),
            (7, new(-18, 32, 21, 181, 1, -22, .95f, -46, 34, 179, -6, Turn: -.9f)),
        ]),
        ("sword", "strike2",
        [
            (3, new(10, 30, 16, 44, .9f, -40, .9f, -22, 32, 8, -8, Turn: .9f)),
            new(5, new(-14, 40, 4, 178, 1, 24, .95f, -36, 24, 166, -8, Turn: -.8f), Lands: true),
            (7, new(-12, 42, -9, 224, 1, 22, .95f, -32, 22, 248, -10, Turn: -.8f)),
        ]),
        ("sword", "special",
        [
            (3, new(4, 26, 22, 80, .7f, 60, .8f, -18, 20, 60, -10, Turn: .6f)),
            (6, new(-6, 84, -6, 262, .95f, 20, .95f, -16, 18, 268, 6, Lift1: 46, Lift2: 28)),
            (7, new(-10, 88, 6, 256, .95f, 10, .95f, -20, 16, 252, 8, Lift1: 50, Lift2: 34)),
            new(9, new(-18, 32, 26, 178, 1, -42, 1, -46, 32, 170, -4, Turn: -.9f), Lands: true),
            (12, new(-19, 29, 30, 168, 1, -38, 1, -46, 32, 156, -4, Turn: -.9f)),
        ]),
        // from above; across; both hands and the whole weight
        ("blade", "strike",
        [
            (3, new(9, 44, -12, 296, .8f, 170, .95f, -12, 24, 338, 2, Lift1: 5, Turn: .7f)),
            new(5, new(-13, 34, 22, 178, 1, -10, .85f, -40, 28, 172, -2, Turn: -.8f), Lands: true),
            (7, new(-14, 31, 27, 158, 1, -14, .85f, -40, 28, 147, -2, Turn: -.8f)),
        ]),
        ("blade", "strike2",
        [
            (3, new(8, 38, 4, 40, .85f, 176, .8f, -14, 24, 8, -6, Turn: 1)),
            new(5, new(-12, 37, 10, 180, 1, 20, .9f, -38, 26, 172, -4, Turn: -1), Lands: true),
            (7, new(-13, 37, 12, 204, 1, 26, .9f, -38, 26, 220, -4, Turn: -1)),
        ]),
        ("blade", "special",
        [
            (3, new(5, 27, 16, 60, .8f, 80, .8f, -18, 20, 20, -10, Turn: .6f)),
            (6, new(-4, 80, -16, 286, .95f, 290, .9f, -12, 20, 326, 8, Lift1: 44, Lift2: 24, Both: 1)),
            new(9, new(-16, 32, 30, 174, 1, 150, 1, -44, 30, 170, -8, Both: 1, Turn: -.4f), Lands: true),
            (12, new(-16, 26, 37, 156, 1, 150, 1, -44, 30, 149, -8, Both: 1, Turn: -.4f)),
        ]),
        // a thrust; a blow from above; round the head and down
        ("staff", "strike",
        [
            (3, new(16, 33, -18, 66, .62f, 90, .6f, -28, 32, 188, 2, Both: 1, Lift1: 9, Turn: 1)),
            new(5, new(-16, 34, 18, 178, 1, 90, .6f, -44, 30, 180, -6, Both: 1, Turn: -.8f), Lands: true),
            (7, new(-17, 33, 20, 178, 1, 90, .6f, -44, 30, 179, -6, Both: 1, Turn: -.8f)),
        ]),
        ("staff", "strike2",
        [
            (3, new(8, 45, -12, 262, .8f, 280, .6f, -12, 24, 312, 2, Both: 1, Lift1: 5, Turn: .4f)),
            new(5, new(-12, 40, 12, 184, .95f, 90, .6f, -38, 28, 187, -4, Both: 1, Turn: -.5f), Lands: true),
            (7, new(-12, 32, 26, 144, .95f, 90, .6f, -40, 28, 169, -4, Both: 1, Turn: -.5f)),
        ]),
        ("staff", "special",
        [
            (2, new(4, 36, 4, 250, .7f, 280, .5f, -18, 22, 270, 0, Both: .4f)),
            (8, new(2, 42, -10, 262, .95f, 290, .6f, -18, 24, 270 + 400, 0, Both: .3f, Turn: .4f)),
            new(10, new(-14, 32, 26, 172, 1, 90, .6f, -44, 30, 174 + 360, -6, Both: 1, Turn: -.5f), Lands: true),
            (13, new(-14, 27, 32, 140, 1, 90, .6f, -44, 30, 168 + 360, -6, Both: 1, Turn: -.5f)),
        ]),
        ("spear", "strike",
        [
            (3, new(17, 33, -18, 66, .62f, 90, .6f, -28, 34, 186, 2, Both: 1, Lift1: 9, Turn: 1)),
            new(5, new(-17, 33, 20, 179, 1, 90, .6f, -46, 32, 180, -6, Both: 1, Turn: -.9f), Lands: true),
            (7, new(-18, 32, 22, 179, 1, 90, .6f, -46, 32, 179, -6, Both: 1, Turn: -.9f)),
        ]),
        ("spear", "strike2",
        [
            (3, new(8, 34, 10, 120, .7f, 90, .6f, -16, 26, 142, -6, Both: 1, Turn: .6f)),
            new(5, new(-14, 40, 6, 176, .95f, 90, .6f, -38, 28, 170, -6, Both: 1, Turn: -.6f), Lands: true),
            (7, new(-12, 42, -4, 210, .95f, 90, .6f, -36, 26, 228, -6, Both: 1, Turn: -.6f)),
        ]),
        ("spear", "special",
        [
            (3, new(5, 27, 16, 120, .6f, 80, .6f, -18, 20, 160, -10, Both: 1)),
            (6, new(-4, 82, 2, 236, .8f, 290, .6f, -14, 20, 214, 8, Lift1: 46, Lift2: 26, Both: 1, Turn: .5f)),
            new(9, new(-18, 32, 26, 176, 1, 90, .6f, -46, 32, 172, -4, Both: 1, Turn: -.8f), Lands: true),
            (12, new(-19, 28, 32, 162, 1, 90, .6f, -46, 32, 152, -4, Both: 1, Turn: -.8f)),
        ]),
        // a straight blow; a kick; both palms
        ("fists", "strike",
        [
            (3, new(15, 33, -20, -36, .8f, 150, .8f, -26, 32, 180, 4, Lift1: 8, Turn: 1)),
            new(5, new(-15, 35, 20, 182, 1, 110, .44f, -42, 28, 180, -8, Turn: -1), Lands: true),
            (7, new(-16, 34, 22, 182, 1, 108, .44f, -42, 28, 180, -8, Turn: -1)),
        ]),
        ("fists", "strike2",
        [
            (3, new(8, 42, -2, 190, .6f, 168, .7f, -8, 12, 180, -2, Lift1: 26)),
            new(5, new(0, 45, -28, 170, .6f, 20, .8f, -46, 10, 180, -22, Lift1: 52), Lands: true),
            (7, new(0, 45, -30, 168, .6f, 16, .8f, -46, 10, 180, -24, Lift1: 54)),
        ]),
        ("fists", "special",
        [
            (2, new(4, 32, -4, 150, .5f, 120, .5f, -24, 26, 180, 4)),
            (5, new(10, 29, -10, 100, .45f, 120, .5f, -22, 30, 180, 6, Turn: .7f)),
            new(7, new(-16, 32, 24, 186, 1, 178, 1, -46, 32, 180, -8, Turn: -.2f), Lands: true),
            (11, new(-17, 31, 26, 186, 1, 178, 1, -46, 32, 180, -8, Turn: -.2f)),
        ]),
        // over the shoulder; from the hip; from both sleeves at once
        ("hidden", "strike",
        [
            (3, new(8, 42, -10, 312, .7f, 171, .95f, -14, 24, 310, 0, Turn: .9f)),
            new(5, new(-11, 38, 18, 184, 1, 40, .8f, -36, 26, 184, -6, Turn: -.9f), Lands: true),
            (7, new(-12, 38, 20, 166, 1, 36, .8f, -36, 26, 160, -6, Turn: -.9f)),
        ]),
        ("hidden", "strike2",
        [
            (3, new(8, 36, 10, 50, .8f, 170, .9f, -14, 24, 40, -8, Turn: .8f)),
            new(5, new(-8, 41, 4, 196, 1, 30, .85f, -30, 24, 196, -6, Turn: -.7f), Lands: true),
            (7, new(-8, 42, 0, 212, 1, 30, .85f, -30, 24, 214, -6, Turn: -.7f)),
        ]),
        ("hidden", "special",
        [
            (3, new(2, 30, 14, 120, .4f, 110, .4f, -16, 18, 120, 8)),
            (6, new(0, 76, -4, 150, .4f, 40, .4f, -10, 14, 150, 2, Lift1: 34, Lift2: 44)),
            new(8, new(0, 80, -6, 196, 1, -16, 1, -16, 18, 196, -4, Lift1: 30, Lift2: 46), Lands: true),
            (10, new(-2, 70, -2, 200, 1, -20, 1, -16, 18, 200, -4, Lift1: 24, Lift2: 34)),
            (12, new(-2, 30, 16, 190, .9f, -10, .9f, -26, 24, 190, -4)),
        ]),
    ];
}
