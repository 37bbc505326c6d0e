using Songfeng.Art.Portraits;

namespace Songfeng.Art.People;

/// <summary>
/// Whole people as they are about: "figure_" with a pose and the name of their look, as in "figure_stand_face_m_...". Behind
/// the pose, "-2" is the other half of the same movement, "-turned" lets them look over the other shoulder, "-away" shows their back,
/// "-muddy" how they look after a day in the mud, "-wet" after a shower, "-bare" takes off their hat, "-hatted" gives them one of straw, "-warm" a
/// short cape, "-glad" lets them smile whoever they are, "-calm" close a mouth that always laughs, "-grave" share a sorrow, and "-r" look right.
/// "umbrella-walk" and "umbrella-step" are a pose on the way. "shadow-" before the look is only that of whoever looks so.
/// </summary>
sealed class Townsfolk : IPictureFamily
{
    public const float Width = 170, Height = 184, Size = 1.13f;

    const float Ground = Height - 14;

    /// <summary>So far beyond the box reaches a spear, and an umbrella or a hat over somebody's own topknot.</summary>
    const float Spear = 28, Umbrella = 64;

    const string Second = "-2", Turned = "-turned", Away = "-away", Muddy = "-muddy", Wet = "-wet", Bare = "-bare",
        Hatted = "-hatted", Warm = "-warm", Right = "-r",
        Holding = "hold-", Wearing = "wear-", Shadow = "shadow-";

    /// <summary>What somebody shows who plays nothing else. At a grave nobody smiles out of politeness.</summary>
    static readonly (string Ending, Feeling Feels)[] moods = [("-glad", Feeling.Kind), ("-calm", Feeling.Calm), ("-grave", Feeling.Sad)];

    /// <summary>Whoever holds something doesn't put it away to walk.</summary>
    static readonly (string Ending, Stance Legs)[] strides = [("-walk", Stance.NearFootAhead), ("-step", Stance.FarFootAhead)];

    static readonly Dictionary<string, Pose> poses = new(
        StandingPoses.All.Concat(WorkPoses.All).Concat(RestingPoses.All).Concat(MoodPoses.All).Concat(FarPoses.All).Concat(TalePoses.All)
            .Concat(ListeningPoses.All).Concat(PastimePoses.All).Concat(HandworkPoses.All).Concat(HandlingPoses.All)
            .Concat(GuestPoses.All).Concat(AccountPoses.All));

    public IEnumerable<string> Names => poses.Keys.Concat([Holding + "bundle", Wearing + "bamboohat", "stand" + Away, "sit" + Muddy, "stand" + moods[0].Ending])
        .Select((pose, i) => $"figure_{pose}_{RandomLook.Create(i, i % 2 == 0, 24 + i % 8 * 7)}");

    public PictureInfo? Find(string name)
    {
        if (Parse(name) is not var (pose, looksRight, look, _))
            return null;
        var eyes = new Posture(pose, new(look)).Eyes;
        return new(Width, Height, pose.Towers ? Umbrella : Spear, Waist: pose.Breath < 0 ? Ground + pose.Breath * Size : 0,
            Eyes: new(Width / 2 + (looksRight ? -eyes.X : eyes.X) * Size, Ground + eyes.Y * Size), Stands: pose.Stands);
    }

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        var (pose, looksRight, look, isShadow) = Parse(name)!.Value;
        canvas.Scale(width / Width, height / Height);
        canvas.Translate(Width / 2, Ground);
        canvas.Scale(Size);
        using var grey = SKColorFilter.CreateBlendMode(Hex("#3A3B4A").A(.72f), SKBlendMode.SrcIn);
        using var shadow = new SKPaint { ColorFilter = grey };
        if (isShadow)
            canvas.SaveLayer(shadow);
        new Body(canvas, look, pose, looksRight).Paint();
        if (isShadow)
            canvas.Restore();
    }

    static (Pose Pose, bool LooksRight, Look Look, bool IsShadow)? Parse(string name)
    {
        if (name.Split('_', 3) is not [_, var pose, var who])
            return null;
        bool looksRight = Cut(ref pose, Right);
        var feels = moods.FirstOrDefault(mood => Cut(ref pose, mood.Ending)).Feels;
        bool isBare = Cut(ref pose, Bare), isHatted = Cut(ref pose, Hatted), isWarm = Cut(ref pose, Warm), isWet = Cut(ref pose, Wet),
            isMuddy = Cut(ref pose, Muddy), isAway = Cut(ref pose, Away), isTurned = Cut(ref pose, Turned),
            isShadow = who.StartsWith(Shadow, StringComparison.Ordinal);
        if (FindPose(pose) is not { } found || (Look.Parse(isShadow ? who[Shadow.Length..] : who) ?? Shades.Find(who) ?? Stranger(who)) is not { } look)
            return null;
        if (found.Feels == Feeling.None || (found.Feels, feels) == (Feeling.Kind, Feeling.Sad))
            found = found with { Feels = feels };
        else if ((found.Feels, feels) == (Feeling.Asleep, Feeling.Kind))
            found = found with { Feels = Feeling.Blissful };
        if (isTurned)
            found = found with { Averted = !found.Averted };
        if (isWet)
            found = found with { Under = MoodPoses.Puddle + found.Under, Held = found.Held + MoodPoses.Drip };
        if (isWarm)
            found = found with { Held = WinterWear.Cape + found.Held, Behind = isAway ? found.Behind + WinterWear.Cape : found.Behind };
        if (found.Cloth is { } cloth)
            look = Change(look, cloth);
        return (isAway ? found with { Away = true } : found, looksRight,
            isMuddy ? InMud(look) : isBare ? Body.Bareheaded(look) : isHatted ? Body.Hatted(look) : look,
            isShadow || Shades.Find(who) is not null);
    }

    static bool Cut(ref string pose, string ending)
    {
        bool isThere = pose.EndsWith(ending, StringComparison.Ordinal);
        if (isThere)
            pose = pose[..^ending.Length];
        return isThere;
    }

    /// <summary>"man-3", "old-woman-0": somebody of whom a story knows no more.</summary>
    static Look? Stranger(string name) => name.LastIndexOf('-') is > 0 and var end && int.TryParse(name[(end + 1)..], out int seed) ? name[..end] switch
    {
        "man" => RandomLook.Create(seed, woman: false, 30 + seed % 16),
        "woman" => Dressed(seed, woman: true, 30 + seed % 16, 1),
        "old-man" => Dressed(seed, woman: false, 68, 2),
        "old-woman" => Dressed(seed, woman: true, 68, 3),
        "beggar" => Ragged(RandomLook.Create(seed, woman: false, 68)),
        "monk" => Shaven(RandomLook.Create(seed, woman: false, 30 + seed % 16)),
        _ => null,
    } : null;

    /// <summary>The strangers of a story have one number, and would all wear the same: each kind takes the clothes of another one.</summary>
    static Look Dressed(int seed, bool woman, int years, int other)
    {
        var look = RandomLook.Create(seed, woman, years);
        look[PortraitLayer.Cloth] = RandomLook.Create(seed + other, woman, years)[PortraitLayer.Cloth];
        return look;
    }

    static Look Shaven(Look look)
    {
        look[PortraitLayer.ForeHair] = new("forehair_m_bald_0_0.png");
        look[PortraitLayer.MiddleHair] = look[PortraitLayer.BackHair] = default;
        look[PortraitLayer.Cloth] = new("cloth_m_monk_7-4_0.png");
        return look;
    }

    static Look Ragged(Look look)
    {
        string hair = PartLists.Aged("forehair_m_wild_0_0.png")!;
        foreach (var layer in (PortraitLayer[])[PortraitLayer.MiddleHair, PortraitLayer.BackHair])
            look[layer] = PartLists.Matching(hair, layer) is { } sprite ? new(sprite) : default;
        look[PortraitLayer.ForeHair] = new(hair);
        look[PortraitLayer.Cloth] = new("cloth_m_rags_5-2_0.png");
        return InMud(look);
    }

    static Look Change(Look look, string cloth)
    {
        var changed = new Look();
        foreach (var layer in PortraitLayers.Order)
            changed[layer] = look[layer];
        changed[PortraitLayer.Cloth] = new(cloth);
        return changed;
    }

    static Look InMud(Look look)
    {
        if (PartName.Parse(look[PortraitLayer.Face].Sprite ?? "") is { } face)
            look[PortraitLayer.Face] = look[PortraitLayer.Face] with { Sprite = (face with { Extra = Faces.Mud }).ToString() };
        return look;
    }

    /// <summary>Whoever doesn't swing anything just bends a little further.</summary>
    static Pose? FindPose(string name) => poses.GetValueOrDefault(name)
        ?? (name.StartsWith(Holding, StringComparison.Ordinal) ? StandingPoses.Hold(name[Holding.Length..].Replace('.', '_')) : null)
        ?? (name.StartsWith(Wearing, StringComparison.Ordinal) ? StandingPoses.Wear(name[Wearing.Length..]) : null)
        ?? (name.EndsWith(Second, StringComparison.Ordinal) && poses.GetValueOrDefault(name[..^Second.Length]) is { } first
            ? first with { Lean = first.Lean + 3, Nod = first.Nod + 6 }
            : null)
        ?? FindStride(name);

    static Pose? FindStride(string name)
    {
        foreach (var (ending, legs) in strides)
            if (Cut(ref name, ending))
                return FindPose(name) is { } held ? held with { Legs = legs, Lean = held.Lean + 4 } : null;
        return null;
    }
}
