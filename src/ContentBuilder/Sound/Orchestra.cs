namespace Songfeng.ContentBuilder.Sound;

/// <summary>Who plays, how strong, where from, and how much of the room is heard.</summary>
/// <param name="Octave">Where its plain tones lie, seen from the middle.</param>
/// <param name="Gain">Makes all instruments equally loud.</param>
/// <param name="Pan">-1 is the left.</param>
/// <param name="Strum">Seconds between the tones of a chord.</param>
sealed record Seat(Instrument Instrument, int Octave, double Gain, double Pan, double Room, double Strum = 0);

static class Orchestra
{
    static readonly Swing[] skin = [new(1, 1, .9), new(1.59, .6, .45), new(2.14, .35, .3), new(2.3, .3, .26), new(2.65, .2, .2), new(2.92, .16, .16), new(3.6, .1, .1)];
    static readonly Swing[] chime = [new(1, 1, 5), new(1.003, .5, 5), new(2.76, .45, 2.6), new(5.4, .25, 1.2), new(8.93, .12, .6)];
    static readonly Swing[] block = [new(1, 1, .09), new(1.52, .4, .06), new(2.6, .35, .04), new(4.1, .15, .025)];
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
            Rings = 4.2, Shines = .3, PluckedAt = .13, Sharpness = 1, Nail = .35,
            Body = [(98, 60, .5), (196, 90, .6), (330, 140, .5), (560, 200, .35), (1150, 500, .25)],
        }, -1, 0, .05, .3, .035),
        ["zheng"] = new(new Plucked
        {
            Rings = 3.4, Shines = .9, PluckedAt = .09, Sharpness = 1.8, Nail = .7,
            Body = [(130, 60, .3), (240, 90, .5), (430, 160, .5), (760, 300, .35), (1900, 900, .3)],
        }, 0, 1, .25, .28, .03),
        ["pipa"] = new(new Plucked
        {
            Rings = 2.4, Shines = .55, PluckedAt = .08, Sharpness = 2.6, Nail = .8,
            Body = [(210, 90, .3), (420, 150, .8), (680, 220, .7), (1150, 400, .5), (2300, 900, .4)],
        }, 0, 1, -.3, .22, .012),
        ["xiao"] = new(new Blown
        {
            Overtones = [1, .3, .17, .05, .035, .012], Limit = 2600, Air = .55, Attack = .09, Glide = .009, VibratoHz = 4.4, VibratoCents = 11,
        }, 0, 0, -.12, .42),
        ["dizi"] = new(new Blown
        {
            Overtones = [1, .8, .7, .5, .52, .4, .36, .32, .25, .2, .15, .11], Limit = 6500, Air = .3, Attack = .045, Glide = .006, VibratoHz = 5.2, VibratoCents = 14,
            Body = [(900, 1200, .8), (2600, 1600, .8), (4300, 1500, .9)],
        }, 1, -6, -.2, .34),
        ["erhu"] = new(new Blown
        {
            Overtones = [1, .9, .8, .7, .55, .48, .42, .36, .3, .26, .22, .18, .16, .14, .12, .1, .09, .08, .07, .06], Limit = 5200, Air = .16, Attack = .11, Glide = .022, VibratoHz = 5.6, VibratoCents = 22,
            Body = [(620, 520, .7), (1250, 600, 1.1), (2700, 1300, .8)],
        }, 0, -5.5, .05, .36),
        ["bell"] = new(new Struck((0, new(0, chime, Noise: .1, NoiseHz: 5000, NoiseSeconds: .02))), 1, -8, .4, .5),
        // 1 deep, 2 middle, 3 the rim, 4 a great one far away, 5 fingers on the skin
        ["drum"] = new(new Struck(
            (1, new(74, skin, .22, .05, .8, 900, .05, .0015)), (2, new(118, skin, .18, .04, .9, 1500, .04)), (3, new(420, block, 0, .05, .7, 2600, .02)),
            (4, new(48, skin, .25, .08, .4, 500, .08, .003)), (5, new(150, skin, .1, .03, .5, 900, .03, .003))), 0, 6, 0, .3),
        // 1 the hollow fish, 2 the clapper, 3 a bamboo
        ["wood"] = new(new Struck((1, new(640, block, .03, .02, .2, 1500, .01)), (2, new(1180, block, 0, .05, .4, 3500, .012)), (3, new(880, [new(1, 1, .05), new(2.9, .3, .03)], .04, .01, .3, 2200, .01))), 0, 8, -.35, .3),
        // 1 the great gong, 2 the small one whose tone rises, 3 cymbals, 4 an iron bowl
        ["gong"] = new(new Struck(
            (1, new(86, plate, .04, .3, .3, 1200, .6, .03)), (2, new(430, [new(1, 1, 1.1), new(1.48, .5, .8), new(2.2, .4, .6), new(3.3, .3, .4), new(4.9, .2, .3)], -.14, .12, .4, 3000, .05)),
            (3, new(720, plate[3..], 0, .05, 2.2, 7000, .5)), (4, new(300, chime, 0, .05, .1, 3000, .02))), 0, 5, .3, .4),

        ["wind"] = new(new Air([(420, 500, .8), (1500, 1600, .35), (3600, 3000, .08)], .35, .75, .9, 2.5), 0, -6, -.1, .2),
        ["brook"] = new(new Drops(55, 420, 1900, .035, .35), 0, 11, .3, .25),
        ["rain"] = new(new Drops(420, 1800, 9000, .008, -.2), 0, 8, -.2, .25),
        ["hush"] = new(new Air([(900, 1400, .3), (5200, 5000, .5)], .6, .25, .1, 1), 0, -12, .1, .1),
        ["eaves"] = new(new Drops(2.2, 900, 1900, .06, .5), 0, 6, .35, .5),
        ["birds"] = new(new Calls(2300, 4600, 6, .07, .05, .35, 2.4), 0, 2, .45, .5),
        ["crickets"] = new(new Calls(3900, 4500, 9, .022, .022, .01, .5), 0, 2, -.4, .3),

        ["paper"] = new(new Air([(2600, 2200, .6), (5800, 4000, .7)], 34, .95, .3, .02), 0, -3, 0, .08),
        ["cloth"] = new(new Air([(700, 900, .7), (2200, 2200, .3)], 16, .7, .4, .05), 0, 3, 0, .08),
        ["grit"] = new(new Drops(900, 700, 3800, .006, -.2), 0, 20, 0, .06),
        ["coin"] = new(new Struck((0, new(0, [new(1, .7, .2), new(1.38, 1, .24), new(1.91, .7, .14), new(2.67, .5, .1), new(3.4, .3, .06)], .01, .02, 1.2, 8000, .008))), 3, 6, 0, .12),
        // 1 drawn, 2 on another, 3 through the air
        ["blade"] = new(new Struck(
            (1, new(2350, [new(1, .5, .9), new(1.37, .5, .8), new(1.83, .4, .6), new(2.41, .4, .5), new(3.2, .3, .4)], -.05, .2, 2.4, 6200, .28, .05)),
            (2, new(1720, [new(1, 1, .8), new(1.31, .8, .6), new(1.72, .8, .6), new(2.39, .7, .4), new(3.31, .6, .35), new(4.43, .4, .25)], .01, .05, 2.5, 5200, .05))), 0, 4, 0, .16),
        ["swish"] = new(new Air([(1300, 900, 1), (3200, 2400, .5)], 9, .3, 1.4, .09), 0, -3, 0, .12),
        // 1 a body, 2 a foot on earth, 3 a foot on boards, 4 a seal on paper
        ["thud"] = new(new Struck(
            (1, new(92, [new(1, 1, .16), new(1.7, .6, .1), new(2.9, .4, .06)], .5, .03, 2, 700, .07, .002)), (2, new(105, [new(1, .7, .07), new(2.2, .3, .05)], .3, .02, 1.6, 520, .06, .003)),
            (3, new(165, [new(1, 1, .11), new(2.3, .5, .08), new(3.9, .3, .05)], .1, .02, .8, 1100, .03, .001)), (4, new(210, [new(1, 1, .09), new(1.9, .6, .07), new(3.4, .3, .04)], .15, .02, .9, 1700, .03, .001))), 0, 14, 0, .1),
    };
}
