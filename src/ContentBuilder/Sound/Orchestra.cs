namespace Songfeng.ContentBuilder.Sound;

/// <summary>Who plays, how strong, where from, and how much of the room is heard.</summary>
/// <param name="Octave">Where its plain tones lie, seen from the middle.</param>
/// <param name="Gain">Makes all instruments equally loud.</param>
/// <param name="Pan">-1 is the left.</param>
/// <param name="Strum">Seconds between the tones of a chord.</param>
/// <param name="Wide">How broad it is: a zither lies across the whole table, a flute is a point.</param>
sealed record Seat(Instrument Instrument, int Octave, double Gain, double Pan, double Room, double Strum = 0, double Wide = 0);

static class Orchestra
{
    static readonly Swing[] skin = [new(1, 1, .9), new(1.59, .6, .45), new(2.14, .35, .3), new(2.3, .3, .26), new(2.65, .2, .2),
        new(2.92, .16, .16), new(3.6, .1, .1)];
    static readonly Swing[] barrel = [new(1, 1, 1.5), new(1.51, .55, .8), new(1.98, .4, .5), new(2.44, .25, .34), new(2.95, .2, .26),
        new(3.6, .12, .2), new(4.4, .1, .14)];
    static readonly Swing[] chime = [new(1, 1, 5), new(1.003, .5, 5), new(2.76, .45, 2.6), new(5.4, .25, 1.2), new(8.93, .12, .6)];
    static readonly Swing[] bronze = [new(.5, .22, 4.5), new(1, 1, 3.6), new(1.19, .16, 2.4), new(2.02, .34, 2), new(2.67, .22, 1.3),
        new(3.45, .16, .9), new(4.9, .1, .5), new(6.6, .06, .3)];
    static readonly Swing[] block = [new(1, 1, .09), new(1.52, .4, .06), new(2.6, .35, .04), new(4.1, .15, .025)];
    static readonly Swing[] anvil = [new(1, .5, .5), new(1.93, 1, .7), new(2.71, .8, .5), new(3.58, .7, .42), new(4.83, .5, .3),
        new(6.02, .35, .2), new(7.9, .2, .14)];
    static readonly Swing[] plate =
    [
        new(1, .5, 5), new(1.41, .55, 4), new(1.73, .5, 3.6), new(2.09, .55, 3), new(2.53, .45, 2.6), new(2.97, .5, 2.2), new(3.61, .4, 1.9),
        new(4.27, .4, 1.6), new(5.03, .35, 1.3), new(6.11, .3, 1.1), new(7.31, .28, .9), new(8.87, .22, .7), new(10.7, .2, .6), new(13.1, .16, .5),
    ];

    /// <summary>Every instrument by the name that scores give it.</summary>
    public static readonly Dictionary<string, Seat> Seats = new()
    {
        ["qin"] = new(new Plucked
        {
            Rings = 4.6, Shines = .75, PluckedAt = .12, Reach = 1500, Nail = .3, Knock = .7, Holds = 2.6, Stiff = .00005, Answers = .02, Rubs = .02,
            Body = new(.45, (92, 4, 1), (165, 3, 1), (290, 2.2, 1), (520, 1.6, .8), (1250, 1, .45), (3200, 1, .2)),
        }, -1, 3.5, .05, .3, .035, .12),
        ["zheng"] = new(new Plucked
        {
            Rings = 3.4, Shines = 1.3, PluckedAt = .085, Reach = 3600, Nail = .55, Knock = .5, Holds = 2, Answers = .03,
            Body = new(.5, (118, 4, .8), (215, 3, 1), (390, 2, 1), (760, 1.5, .9), (1700, .9, .8), (4200, .8, .65)),
        }, 0, 3, .25, .28, .03, .32),
        ["pipa"] = new(new Plucked
        {
            Rings = 1.9, Shines = .75, PluckedAt = .075, Reach = 4200, Nail = .8, Knock = .7, Holds = .3,
            Body = new(.55, (190, 4, .6), (430, 2.5, 1), (700, 2, 1.1), (1250, 1.6, .8), (2600, 1, .8), (4800, 1, .55)),
        }, 0, 3.5, -.3, .22, .012, .1),
        ["ruan"] = new(new Plucked
        {
            Rings = 2.6, Shines = .5, PluckedAt = .16, Reach = 1700, Nail = .35, Knock = .9, Holds = .45,
            Body = new(.4, (110, 3, 1.1), (205, 3, 1.1), (350, 2, .9), (680, 1.4, .6), (1600, 1, .35)),
        }, -1, 4, -.15, .22, .02, .12),
        ["yangqin"] = new(new Plucked
        {
            Rings = 2.7, Shines = 1.2, PluckedAt = .11, Reach = 5200, Nail = .3, Knock = .6, Holds = 1.2, Stiff = .00018, Course = 3,
            Apart = 1.6, Answers = .03,
            Body = new(.5, (150, 3, .7), (300, 2, 1), (620, 1.6, 1), (1400, 1, .9), (3600, .8, .85)),
        }, 0, 4, .3, .3, .02, .3),
        ["xiao"] = new(new Blown
        {
            Overtones = [1, .32, .2, .06, .045, .018, .01], Limit = 2800, Air = .6, Puffs = .25, Attack = .1, Glide = .01, Release = .08,
            VibratoHz = 4.5, VibratoCents = 12, Pulse = .2, Flicks = .15,
        }, 0, -2.5, -.12, .42),
        ["dizi"] = new(new Blown
        {
            // The skin over a hole of its own buzzes between 4 and 7 kHz.
            Overtones = [1, .75, .62, .42, .46, .38, .36, .34, .3, .26, .2, .15, .1, .07], Limit = 8000, Air = .3, Puffs = .5, Attack = .045,
            Glide = .007, Release = .05, VibratoHz = 5.3, VibratoCents = 14, Pulse = .2, Flicks = .35,
            Body = new(.25, (900, .8, 1), (2400, 1.2, .7), (5200, 1.6, 1.45)),
        }, 1, -8, -.2, .34),
        ["xun"] = new(new Blown
        {
            Overtones = [1, .1, .07, .02, .01], Limit = 1800, Air = .8, Puffs = .1, Attack = .13, Glide = .02, Release = .1, VibratoHz = 4,
            VibratoCents = 16, Pulse = .26,
        }, 0, -2, .15, .45),
        ["sheng"] = new(new Blown
        {
            Overtones = [1, .7, .55, .4, .34, .22, .2, .12, .1, .06, .05, .03], Limit = 4200, Air = .06, Attack = .16, Glide = .004,
            Release = .1, VibratoHz = 3.1, VibratoCents = 2,
            Body = new(.2, (480, 1, 1), (1300, 1, .6), (2900, 1.4, .4)),
        }, 0, -3.5, -.3, .4, 0, .22),
        ["suona"] = new(new Blown
        {
            Overtones = [.6, .8, 1, .9, .8, .7, .55, .5, .4, .34, .28, .22, .18, .14, .1, .08], Limit = 8000, Air = .08, Attack = .03,
            Glide = .02, Release = .04, VibratoHz = 5.8, VibratoCents = 20, Flicks = .3,
            Body = new(.3, (850, 1.5, .9), (1700, 2, 1.1), (3100, 2, 1)),
        }, 0, -9, -.25, .4),
        ["erhu"] = new(new Blown
        {
            Overtones = Bowed(20), Limit = 7000, Air = .16, Puffs = .7, Attack = .12, Glide = .026, Release = .07, VibratoHz = 5.7,
            VibratoCents = 30, Carries = 1.6,
            Body = new(.6, (400, 4, .9), (640, 3, 1), (1250, 2.4, 1), (2700, 2, .75), (4300, 2, .3)),
        }, 0, -2, .05, .36),
        ["gehu"] = new(new Blown
        {
            Overtones = Bowed(32), Limit = 3200, Air = .12, Puffs = .7, Attack = .16, Glide = .03, Release = .11, VibratoHz = 5,
            VibratoCents = 13, Carries = 1.3,
            Body = new(.55, (98, 3, 1), (178, 3, 1.1), (260, 3, .9), (420, 2, .8), (780, 1.5, .5), (1700, 1.2, .3)),
        }, -2, 1, -.05, .32, 0, .2),
        ["bell"] = new(new Struck((0, new(0, chime, Noise: .1, NoiseHz: 5000, NoiseSeconds: .02))), 1, -8, .4, .5),
        ["chimes"] = new(new Struck((0, new(0, bronze, Noise: .25, NoiseHz: 2600, NoiseSeconds: .03, Softness: .002, Twin: .0012))), 0, -3, .1, .5, .01, .3),
        // 1 deep, 2 middle, 3 the rim, 4 a great one far away, 5 fingers on the skin, 6 the greatest, close
        ["drum"] = new(new Struck((1, new(74, skin, .22, .05, .8, 900, .05, .0015, .021)), (2, new(118, skin, .18, .04, .9, 1500, .04, .001, .017)),
            (3, new(420, block, 0, .05, .7, 2600, .02)), (4, new(48, barrel, .25, .08, .4, 500, .08, .003, .02)),
            (5, new(150, skin, .1, .03, .5, 900, .03, .003)), (6, new(56, barrel, .3, .06, 1, 700, .07, .0012, .024))),
            0, 6, 0, .3, 0, .1),
        // 1 the hollow fish, 2 the clapper, 3 a bamboo, 4 a board under the knife, 5 the bar of a loom
        ["wood"] = new(new Struck((4, new(265, [new(1, .9, .07), new(1.8, .6, .05), new(3.1, .4, .03), new(7.3, .3, .02)], .1, .01, 1.6, 4200, .012, .0004)),
            (5, new(340, [new(1, 1, .1), new(1.61, .7, .08), new(2.83, .5, .05), new(4.7, .3, .03)], .05, .01, .8, 1900, .02)),
            (1, new(640, block, .03, .02, .2, 1500, .01)),
            (2, new(1180, block, 0, .05, .4, 3500, .012)), (3, new(880, [new(1, 1, .05), new(2.9, .3, .03)], .04, .01, .3, 2200, .01))),
            0, 8, -.35, .3),
        // 1 the great gong, 2 the small one whose tone rises, 3 cymbals, 4 an iron bowl
        ["gong"] = new(
            new Struck((1, new(86, plate, .04, .3, .3, 1200, .6, .03, .004)),
                (2, new(430, [new(1, 1, 1.1), new(1.48, .5, .8), new(2.2, .4, .6), new(3.3, .3, .4), new(4.9, .2, .3)], -.14, .12, .4, 3000, .05)),
                (3, new(720, plate[3..], 0, .05, 2.2, 7000, .5, .001, .006)), (4, new(300, chime, 0, .05, .1, 3000, .02))), 0, 5, .3, .4, 0, .2),

        ["wind"] = new(new Air([(420, 500, .8), (1500, 1600, .35), (3600, 3000, .08)], .35, .75, .9, 2.5), 0, -6, -.1, .2, 0, .5),
        ["brook"] = new(new Drops(55, 420, 1900, .035, .35), 0, 11, .3, .25, 0, .4),
        ["rain"] = new(new Drops(420, 1800, 9000, .008, -.2), 0, 8, -.2, .25, 0, .5),
        ["hush"] = new(new Air([(900, 1400, .3), (5200, 5000, .5)], .6, .25, .1, 1), 0, -12, .1, .1, 0, .5),
        ["eaves"] = new(new Drops(2.2, 900, 1900, .06, .5), 0, 6, .35, .5),
        ["birds"] = new(new Calls(2300, 4600, 6, .07, .05, .35, 2.4), 0, 2, .45, .5),
        ["crickets"] = new(new Calls(3900, 4500, 9, .022, .022, .01, .5), 0, 2, -.4, .3),

        ["cicadas"] = new(new Air([(4250, 260, 1), (5300, 420, .5)], .5, .75, .04, 1.5, 118), 0, 4, .3, .35, 0, .5),
        ["thunder"] = new(new Air([(52, 60, 1.4), (115, 120, 1), (320, 420, .35), (1300, 1500, .05)], 7, .85, .5, .03), 0, 4, -.1, .8, 0, .5),
        ["blaze"] = new(new Air([(95, 130, 1), (380, 460, .4), (1700, 2200, .1)], 7, .6, .5, .8), 0, -2, 0, .1, 0, .4),
        ["crackle"] = new(new Drops(13, 900, 5200, .007, -.3), 0, 19, .1, .12, 0, .4),
        ["sizzle"] = new(new Drops(900, 2600, 9500, .004, -.2), 0, 14, 0, .1, 0, .4),
        ["splash"] = new(new Drops(120, 240, 1500, .06, .7), 0, 12, 0, .35, 0, .3),
        ["crowd"] = new(new Voices(16, 105, 250, 8, .2, 1.6), 0, -6, 0, .6, 0, .5),
        ["cheer"] = new(new Voices(26, 170, 430, 2, .6, .5), 0, -6, 0, .5, 0, .5),
        ["horse"] = new(new Blown
        {
            Overtones = [.7, 1, .8, .7, .5, .4, .3, .2, .15, .1], Limit = 5200, Air = .5, Puffs = .8, Attack = .07, Glide = .06, Release = .09,
            VibratoHz = 11, VibratoCents = 130, Body = new(.3, (1100, 2, 1), (2300, 2, .8)),
        }, 1, -4, .1, .3),
        ["goose"] = new(new Blown
        {
            Overtones = [.5, .9, 1, .8, .9, .6, .5, .35, .25, .2, .12, .1], Limit = 4600, Air = .3, Puffs = .9, Attack = .03, Glide = .03,
            Release = .04, VibratoHz = 20, VibratoCents = 30, Body = new(.3, (1150, 3, 1), (2000, 3, .8)),
        }, 0, -4, -.3, .9),

        ["paper"] = new(new Air([(2600, 2200, .6), (5800, 4000, .7)], 34, .95, .3, .02), 0, -3, 0, .08),
        ["brush"] = new(new Air([(1700, 1500, .5), (4300, 3000, .35)], 12, .6, .5, .07, 210), 0, 4, 0, .08),
        ["saw"] = new(new Air([(1150, 500, .7), (2700, 1500, 1), (5200, 3000, .5)], 5, .2, .25, .06, 78), 0, 2, 0, .12),
        ["hinge"] = new(new Air([(310, 40, .8), (545, 50, 1), (980, 90, .8), (1720, 200, .5)], 4, .6, .25, .08, 31), 0, 8, 0, .2),
        ["cloth"] = new(new Air([(700, 900, .7), (2200, 2200, .3)], 16, .7, .4, .05), 0, 3, 0, .08),
        ["grit"] = new(new Drops(900, 700, 3800, .006, -.2), 0, 20, 0, .06),
        ["coin"] = new(new Struck((0,
            new(0, [new(1, .7, .2), new(1.38, 1, .24), new(1.91, .7, .14), new(2.67, .5, .1), new(3.4, .3, .06)], .01, .02, 1.2, 8000, .008))),
            3, 6, 0, .12),
        // 1 drawn, 2 on another, 3 caught on a guard, 4 shears
        ["blade"] = new(new Struck(
            (1, new(2350, [new(1, .5, .9), new(1.37, .5, .8), new(1.83, .4, .6), new(2.41, .4, .5), new(3.2, .3, .4)], -.05, .2, 2.4, 6200, .28, .05)),
            (2, new(1720, [new(1, 1, .8), new(1.31, .8, .6), new(1.72, .8, .6), new(2.39, .7, .4), new(3.31, .6, .35), new(4.43, .4, .25)],
                .01, .05, 2.5, 5200, .05)),
            (3, new(980, [new(1, .8, .3), new(1.57, 1, .26), new(2.31, .7, .2), new(3.4, .5, .14), new(5.2, .3, .08)], .03, .03, 2.4, 3600, .03)),
            (4, new(3150, [new(1, .6, .1), new(1.47, .6, .08), new(2.2, .4, .05)], 0, .05, 3, 6800, .03, .004))), 0, 4, 0, .16),
        // an anvil under a hot piece: 1 the sledge, 2 the hammer, 3 the small one that shows where
        ["iron"] = new(new Struck((1, new(610, anvil, .004, .05, 1.6, 2300, .04, .0008, .0016)),
            (2, new(860, anvil, .003, .04, 1.5, 3200, .03, .0005, .0014)), (3, new(1240, anvil, .002, .03, 1.2, 4600, .02, .0003, .0012))),
            0, 2, .2, .25),
        ["bellows"] = new(new Air([(330, 260, 1), (900, 700, .35), (2600, 2400, .08)], 1.5, .3, .3, .35), 0, -3, -.3, .15, 0, .2),
        ["steam"] = new(new Air([(3400, 3000, .5), (7200, 5000, .8)], 22, .5, .25, .5), 0, -8, .2, .2, 0, .3),
        ["swish"] = new(new Whoosh([(1500, 800, 1), (3600, 2600, .45)], .5), 0, 1, 0, .14),
        // 1 a body, 2 a foot on earth, 3 a foot on boards, 4 a seal on paper
        ["thud"] = new(new Struck((1, new(92, [new(1, 1, .16), new(1.7, .6, .1), new(2.9, .4, .06)], .5, .03, 2, 700, .07, .002)),
            (2, new(105, [new(1, .7, .07), new(2.2, .3, .05)], .3, .02, 1.6, 520, .06, .003)),
            (3, new(165, [new(1, 1, .11), new(2.3, .5, .08), new(3.9, .3, .05)], .1, .02, .8, 1100, .03, .001)),
            (4, new(210, [new(1, 1, .09), new(1.9, .6, .07), new(3.4, .3, .04)], .15, .02, .9, 1700, .03, .001))),
            0, 14, 0, .1),
    };

    /// <summary>A bow pulls the string along and lets it slip: every overtone is there.</summary>
    static double[] Bowed(int overtones) => [.. Enumerable.Range(1, overtones).Select(k => Math.Pow(k, -.85))];
}
