namespace Songfeng.Art.People;

/// <summary>What takes both hands: to pour, to row, to pull something out, to greet as monks do, to hold somebody.</summary>
static class HandlingPoses
{
    static readonly SKColor steel = Hex("#C3CBCC"), whetstone = Hex("#8E938F"), iron = Hex("#4A4A4A"), hot = Hex("#DCEBEC"), soup = Hex("#C98F3E");

    public static readonly Dictionary<string, Pose> All = new()
    {
        // Hot water, for somebody who lies there.
        ["pour"] = new(_ => { }, Stance.Kneeling, Held: b =>
        {
            b.Upper(() => b.Sleeves("-13,-79 -28,-62 -40,-48", "13,-79 2,-74 -20,-84"));
            Line(b.Canvas, "-60,-48 -63,-38 -62,-20", 3.6f, InkC.A(.5f), 0, .1f);
            Line(b.Canvas, "-60,-48 -63,-38 -62,-20", 2.4f, hot, 0, .1f);
            At(b.Canvas, -38, -50, 1, () => Kettle(b), 1, -16);
            b.Shape("-74,-21! -71,-12 -65,-8! -57,-8! -51,-12 -48,-21!", Hex("#4E7C9C"), 1.8f);
            Oval(b.Canvas, -61, -21, 12, 2.6f, hot);
            b.Steam(-66, -34, Hex("#FBF7EC"));
            b.Fist(-34, -68);
            b.Hand(-49, -13);
        }, Lean: 14, Nod: 10, Feels: Feeling.Kind),
        // Over the side, where the boat ends.
        ["row"] = new(b =>
        {
            b.Ground(() =>
            {
                b.Pole("-6,-118 -28,-84 -66,-16", Wood);
                b.Shape("-64,-23! -73,-17 -85,-2 -84,4! -76,1 -65,-10 -60,-18!", Mix(Wood, Straw, .4f), 2);
                foreach (string ripple in (string[])["-88,3 -80,6 -70,3", "-89,8 -78,11 -64,8"])
                    Line(b.Canvas, ripple, 2.6f, Hex("#DCE6E2").A(.8f), .3f, .4f);
            });
            b.Sleeves("-13,-79 -31,-72 -27,-62", "13,-79 8,-64 -4,-74");
            b.Fist(-26, -58);
            b.Fist(-10, -79);
        }, Stance.NearFootAhead, Lean: 10, Nod: 3),
        // A book, out from under the leg of a table on which there was soup.
        ["tug"] = new(_ => { }, Stance.Kneeling, Held: b =>
        {
            b.Canvas.SaveLayer(null);
            b.Upper(() => b.Sleeves("-13,-79 -27,-66 -28,-50", "13,-79 4,-56 -14,-48"));
            using (var wet = Sp("-60,-40! -34,-46 -28,-36 -20,-40 -14,-30! -14,0! -60,0!", closed: true))
                b.Canvas.ClipPath(wet, SKClipOperation.Intersect, antialias: true);
            b.Canvas.DrawColor(soup.A(.6f), SKBlendMode.SrcATop);
            b.Canvas.Restore();
            b.Shape("-74,-6! -40,-12! -30,-3! -66,4!", Hex("#F4E8C8"), 1.8f);
            b.Shape("-74,-9! -40,-15! -30,-6! -66,1!", Hex("#48617A"), 1.8f);
            b.Shape("-58,-9! -47,-11! -43,-7! -54,-5!", Hex("#F4E8C8"), 1.2f);
            b.Hand(-37, -8);
            b.Hand(-24, -4);
        }, Lean: 30, Nod: 14),
        // Away with it.
        ["shoulder-bar"] = new(b =>
        {
            At(b.Canvas, 2, -90, 1, () => StandingPoses.Bar(b, 0), 1, 74);
            b.Sleeves("-13,-79 -33,-66 -38,-74", "13,-79 26,-66 24,-50");
            At(b.Canvas, -40, -79, 1.9f, () => b.Fist(0, 0)); // he has the largest hands of the town
            At(b.Canvas, 27, -38, 1, () => TalePoses.Shovel(b));
        }, Stance.NearFootAhead, Lean: 4),
        ["palms"] = new(_ => { }, Held: b => b.Upper(() =>
        {
            b.Sleeves("13,-79 28,-64 4,-62", "-13,-79 -28,-64 -5,-62");
            using var hands = Sp("-7,-58! -9,-68 -7.6,-78 -3,-88! 0,-86! 3,-88! 7.6,-78 9,-68 7,-58!", closed: true);
            Fill(b.Canvas, hands, b.Skin);
            Outline(b.Canvas, hands, 1.7f, InkC, 3, .3f);
            Line(b.Canvas, "0,-86 0,-72 0,-59", 1.7f, InkC, 0, .1f);
            foreach (int side in (int[])[-1, 1]) // a finger beside the next one, and the thumbs
            {
                Line(b.Canvas, [side * 4.4f, -84, side * 5, -76, side * 4.6f, -70], 1.2f, InkC.A(.7f), 0, .3f);
                Line(b.Canvas, [side * 1, -75, side * 3.4f, -69, side * 3, -63], 1.4f, InkC.A(.8f), 0, .3f);
            }
        }), Lean: 6, Nod: 8, Feels: Feeling.Kind),
        // One at each side has him by the hand.
        ["floor-held"] = MoodPoses.All["floor"] with { Arms = b =>
        {
            b.Sleeves("-13,-79 -28,-80 -25,-92", "13,-79 28,-80 25,-92");
            b.Hand(-25, -97);
            b.Hand(25, -97);
        }, Lean = 0 },
        // Back to where it came from.
        ["pour-sack"] = new(_ => { }, Held: b =>
        {
            b.Upper(() =>
            {
                b.Arm("13,-79 8,-64 -22,-72");
                At(b.Canvas, -24, -70, 1, () => BesidePeople.Paint(b.Canvas, "emptied-sack", 0, 0, 46), 1, -118);
                b.Hand(-26, -76);
                b.Arm("-13,-79 -33,-70 -42,-64");
                b.Hand(-46, -60);
            });
            for (int i = 0; i < 9; i++)
                Line(b.Canvas, [-70 + 9 * Hash(i * 3), -66 + i * 7, -71 + 9 * Hash(i * 3), -61 + i * 7], 3, Hex("#F7F1E0"), 0, 0, i);
        }, Lean: 8, Nod: 8),
        // For whoever has arrived there is a circle; the last page waits for one, or gets it.
        ["uncircled"] = Pages(isCircled: false), ["circled"] = Pages(isCircled: true) with { Behind = static b => b.Ground(() => LampRoom(b)) },
        // Down to where it stays, as far as his arms reach.
        ["lay-plank"] = new(_ => { }, Stance.Kneeling, Held: b =>
        {
            b.Upper(() => b.Sleeves("-13,-79 -27,-66 -28,-50", "13,-79 4,-56 -14,-48"));
            b.Hand(-37, -8);
            b.Hand(-24, -4);
        }, Lean: 30, Nod: 14),
        // On his knees, and his forehead nearly on the ground.
        ["kowtow"] = new(_ => { }, Stance.Kneeling, Held: b => b.Upper(() =>
        {
            b.Arm("13,-79 -6,-92 -21,-104");
            b.Arm("-8,-79 -20,-90 -27,-100");
            b.Hand(-25, -109);
        }), Lean: 88, Nod: 8),
        // With a corner of his robe, and with a stone.
        ["wipe-blade"] = Cleaver(b => b.Shape("-32,-70! -14,-72! -10,-60 -13,-48 -20,-42 -29,-46 -34,-58!", b.Robe, 1.8f)),
        ["whet-blade"] = Cleaver(b => b.Shape("-35,-61! -9,-64! -8,-55! -34,-52!", whetstone, 1.8f)),
        // He has put it down, and can't eat.
        ["weep-bowl"] = MoodPoses.All["weep"] with { Under = b => BesidePeople.Paint(b.Canvas, "congee", -44, 4, 24) },
        // On half of a log. In the first year it has room for one more, as soon as he moves to its end.
        ["log"] = OnLog("half-log", 6),
        ["log-long"] = OnLog("long-log", 14),
        ["log-aside"] = OnLog("long-log", -33),
        // In all that soot one sees his teeth least.
        ["log-grin"] = OnLog("half-log", 6) with { Held = RestingPoses.All["sit"].Held + (b => b.Head(() =>
        {
            Fill(b.Canvas, "-7.6,-98! -.6,-96 6.4,-98! 4.2,-92 -.6,-89.6 -5.4,-92", Hex("#D98E78"));
            Fill(b.Canvas, "-6,-96.6! -.6,-94.8 4.8,-96.6! 3.2,-92.6 -.6,-91 -4.4,-92.6", InkC);
            foreach (float gap in (float[])[-3, -.6f, 1.8f])
                Line(b.Canvas, [gap, -95.6f, gap, -91.6f], .5f, Cream.A(.8f), 0, 0);
        })), Feels = Feeling.Kind },
        // For what somebody hands him across the fire.
        ["log-reach"] = WorkPoses.Seated(b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -32,-72 -47,-68", "13,-79 27,-64 17,-50");
            b.Hand(-53, -67);
            b.Hand(16, -46);
        })) with { Under = b => BesidePeople.Paint(b.Canvas, "half-log", 6, 0, 33) },
        // A handful, wet, and it stays in one heap.
        ["ashes"] = new(b =>
        {
            b.Sleeves("-13,-79 -31,-74 -45,-70", "13,-79 26,-62 10,-54");
            b.Shape("-63,-72! -60,-79 -54,-85 -47,-80 -43,-72!", Hex("#D8D3C8"), 2);
            b.Hand(-51, -69);
            b.Hand(-2, -55);
        }, Lean: 7),
        // The rain has got at him, and not at this.
        ["dry-ledger"] = new(_ => { }, Held: b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -33,-61 -15,-40", "13,-79 33,-61 15,-40");
            BesidePeople.Paint(b.Canvas, "book-账", 0, -55, 32);
            BesidePeople.Paint(b.Canvas, "abacus", 0, -38, 32);
            b.Hand(-9, -36);
            b.Hand(9, -36);
        }), Lean: -3),
        // The one that is burnt is his.
        ["log-burnt-fish"] = WorkPoses.Seated(b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -31,-68 -30,-72", "13,-79 27,-64 17,-50");
            At(b.Canvas, -30, -76, .62f, () => Scenery.Evenings.Fish(b.Canvas, isBurnt: true));
            b.Fist(-31, -74);
            b.Hand(16, -46);
        }), 12) with { Under = b => BesidePeople.Paint(b.Canvas, "half-log", 6, 0, 33) },
    };

    /// <summary>An open book, turned to whoever looks.</summary>
    static Pose Pages(bool isCircled) => new(_ => { }, Held: b => b.Upper(() =>
    {
        b.Sleeves("-13,-79 -36,-64 -33,-50", isCircled ? "13,-79 37,-62 43,-70" : "13,-79 36,-64 33,-50");
        b.Shape("-34,-76! -17,-79 0,-75! 17,-79 34,-76! 33,-43! 17,-46 0,-42! -17,-46 -33,-43!", Hex("#F8F1DF"), 2);
        Line(b.Canvas, "0,-75 0,-42", 1.8f, InkC.A(.7f), 0, 0);
        foreach (int side in (int[])[-1, 1])
        {
            for (int i = 0; i < 4; i++)
                Line(b.Canvas, [side * 17 + 9 - i * 6, -72, side * 17 + 9 - i * 6, -52 - i % 3 * 4], 1.9f, InkC.A(.8f), 0, .2f, i);
            if (side < 0 || isCircled)
                using (var ring = OvalPath(side * 17, -60, 11, 11))
                    Outline(b.Canvas, ring, 3.4f, Red, 2, .3f);
        }
        b.Hand(-33, -46);
        if (!isCircled)
        {
            b.Hand(33, -46);
            return;
        }
        Line(b.Canvas, "54,-96 31,-61", 4.4f, InkC, 0, 0);
        Line(b.Canvas, "54,-96 31,-61", 2.6f, Hex("#C9A46A"), 0, 0);
        Line(b.Canvas, "34,-66 27,-55", 5.4f, Red, .1f, .7f);
        b.Fist(43, -77);
    }), Nod: 6);

    /// <summary>So small that it is lit by one lamp.</summary>
    static void LampRoom(Body b)
    {
        b.Shape("-58,0! -58,-146! 58,-146! 58,0!", Hex("#D9A45C"), 2.2f);
        Oval(b.Canvas, -34, -122, 40, 34, Hex("#FFE3A0").A(.9f), 14);
        Item(b.Canvas, "lantern", -36, -108, 32);
        foreach (float y in (float[])[-104, -66])
            Beam(b.Canvas, 18, y, 56, y, 5, Wood);
        for (int i = 0; i < 8; i++) // the books of all who are late
        {
            float x = 22 + i % 4 * 8, y = i < 4 ? -107 : -69;
            Box(b.Canvas, x, y - 15 - i % 3 * 2, x + 7, y, i % 2 == 0 ? Hex("#48617A") : Hex("#8A4F38"), 1.4f);
        }
        foreach (int side in (int[])[-1, 1])
            Beam(b.Canvas, side * 60, 2, side * 60, -148, 9, Wood);
        Beam(b.Canvas, -62, 0, 62, 0, 8, Mix(Wood, InkC, .2f));
        b.Shape("-80,-144! -58,-168! 58,-168! 80,-144!", RoofTile, 2.4f);
    }

    static Pose OnLog(string log, float x) => RestingPoses.All["sit"] with { Under = b => BesidePeople.Paint(b.Canvas, log, x, 0, 33) };

    /// <summary>By its handle, edge down, and this goes along it in the other hand.</summary>
    static Pose Cleaver(Action<Body> along) => new(_ => { }, Held: b => b.Upper(() =>
    {
        b.Sleeves("-13,-79 -32,-58 -24,-48", "13,-79 32,-64 19,-60");
        b.Shape("-42,-78! 3,-78! 3,-61! -40,-59!", steel, 1.8f);
        Line(b.Canvas, "-39,-62 2,-64", 1.8f, Hex("#F6F9F9"), 0, 0);
        Line(b.Canvas, "3,-74 18,-72", 5.6f, InkC, 0, 0);
        b.Fist(13, -70);
        along(b);
        b.Hand(-21, -52);
    }), Nod: 10);

    /// <summary>Its spout points to the left.</summary>
    static void Kettle(Body b)
    {
        Line(b.Canvas, "-12,-8 -12,-20 0,-23 11,-20 11,-8", 3.4f, InkC, 0, 0);
        b.Shape("-13,-3! -20,-9 -25,-10 -24,-5 -15,7!", iron, 1.8f);
        b.Shape("-14,-8! -16,2 -12,10! 11,10! 15,2 13,-8!", iron, 1.8f);
        Oval(b.Canvas, -.5f, -8, 13, 3, Mix(iron, Cream, .25f));
        Line(b.Canvas, "-9,-2 -10,5", 2, Cream.A(.4f), .1f, .3f);
    }
}
