using System.Numerics;

namespace Songfeng.Panels;

/// <summary>The smithy: the fire, the iron on the anvil and who stands behind it. The light tells how hot it is.</summary>
public sealed class ForgeScene : Component, IPanelPart
{
    /// <summary>The middle of the first part, and from one to the next; the smith stands beside what he strikes.</summary>
    const float FirstPart = 638, PartWidth = 260, Aside = 150, SmithWidth = 720, FlashWidth = 900, IronHeight = 470;

    /// <summary>Pictures go by steps of heat, and by every fifth percent.</summary>
    const int Steps = 10, FaceSteps = 3, GlowSteps = 3, Percents = 5, Cracked = 118;
    const float HeatPerSecond = 70, Flicker = .25f, Flare = .5f;

    /// <summary>What it is to become, by the type of equipment.</summary>
    static readonly string[] shapes = ["", "", "knuckles", "sword", "blade", "staff", "darts"];

    /// <summary>
    /// Moments of a blow: he lifts, it lands, the flash ends, the first sparks have flown, the ground is quiet, he
    /// lifts again, the number is gone.
    /// </summary>
    const float Lands = .11f, Dark = .2f, Flown = .3f, Quiet = .34f, Lifts = .55f, Over = 1;

    Image Room = null!, Flames = null!, Flash = null!, Burst = null!, Smith = null!, Iron = null!, Aim = null!, Star = null!, Seal = null!, Stamp = null!;
    ForgeSparks Sparks = null!;
    ForgeSteam Steam = null!;
    AudioSource fire = null!;
    Label AddValue = null!, Praised = null!;
    Node Glint = null!;
    RectNode Shaken = null!;
    readonly int[] percents = new int[SmithyData.PartCount];
    string? look;
    string shape = shapes[3];
    float heat, wanted, age = Over, flickered, shakes, flares;
    int aimed = 1, struck;
    bool burns, isGood, isBroken;

    float Middle => FirstPart + PartWidth * aimed;

    /// <summary>0 for cold iron, 1 for white.</summary>
    float Warmth => Math.Clamp(heat / Smithies.HottestTemperature, 0, 1);

    protected override void OnCreate()
    {
        fire = Node.Add<AudioSource>();
        fire.Loop = true;
    }

    protected override void OnDisable() => Hear(burning: false);

    /// <summary>As it is, without a movement.</summary>
    public void Show(SmithyData smithy)
    {
        look = smithy.Smith is { } smith ? PersonPictures.GetLook(smith) : null;
        Hear(burns = smithy.Fired && smithy.Weapon is null);
        Shaken.Active = smithy.Weapon is null;
        if (!burns)
            aimed = SmithyData.PartCount / 2;
        heat = wanted = smithy.CurrentTemperature;
        // What broke lies there, cold, until there is new iron.
        isBroken &= smithy.Product is null;
        for (int part = 0; part < percents.Length && !isBroken; part++)
            percents[part] = smithy.GetPercent(part);
        if (smithy.Product is { } product)
            shape = shapes[product.GetProperty(ItemProperty.EquipType)];
        Glint.Active = smithy.Critical;
        Iron.Rect.Active = smithy.Product is not null || isBroken;
        age = Over;
        shakes = 0;
        AddValue.Text = "";
        Stamp.Rect.Active = false;
        Paint();
    }

    /// <summary>Iron takes a moment to get hot or cold.</summary>
    public void Glow(int temperature) => wanted = temperature;

    public void Blow()
    {
        flares = Flare;
        Sounds.PlayAudio("bellows.ogg");
        Paint();
    }

    public void Quench()
    {
        Steam.Rise(Warmth);
        Sounds.PlayAudio("quench.ogg");
    }

    public void Hope(bool on) => Glint.Active = on;

    /// <summary>He goes where the pointer is.</summary>
    public void AimAt(int part)
    {
        if (!burns || age < Over || part == aimed)
            return;
        aimed = part;
        Paint();
    }

    public void Strike(int part, int gain, int percent, bool good)
    {
        aimed = part;
        struck = percent;
        isGood = good;
        age = 0;
        AddValue.Text = $"+{gain}";
        Paint();
    }

    /// <summary>A crack runs through it.</summary>
    public void Break(int part)
    {
        percents[part] = Cracked;
        isBroken = true;
        shakes = Quiet * 2;
        Praise("Forge.Broken");
        Sounds.PlayAudio("blade_clash.ogg");
        Paint();
    }

    protected override void OnUpdate()
    {
        float passed = Clock.UnscaledDelta;
        if (burns && (flickered += passed) >= Flicker)
        {
            flickered = 0;
            Flames.Rect.Scale = Flames.Rect.Scale with { X = -Flames.Rect.Scale.X };
        }
        if (flares > 0 && (flares -= passed) <= 0)
            Paint();
        if (heat != wanted)
        {
            heat += Math.Clamp(wanted - heat, -HeatPerSecond * passed, HeatPerSecond * passed);
            Paint();
        }
        if (age < Over)
            GoOn(passed);
        Shake(passed);
    }

    void GoOn(float passed)
    {
        float before = age;
        age += passed;
        if (before < Lands && age >= Lands)
            Land();
        if (before < Dark && age >= Dark || before < Flown && age >= Flown || before < Lifts && age >= Lifts || age >= Over)
            Paint();
        // It strikes the eye larger than it stays, rises and fades.
        float risen = Math.Clamp((age - Lands) / (Over - Lands), 0, 1);
        AddValue.Size = age < Dark ? 112 : 88;
        AddValue.Rect.Position = new(Middle - 330, -214 + MathF.Round(46 * risen * (2 - risen)));
        AddValue.Rect.GetOrAdd<Group>().Alpha = age < Lands ? 0 : MathF.Round(Math.Min(1, 2.4f * (1 - risen)) * 8) / 8;
        if (age >= Over)
            Stamp.Rect.Active = false;
    }

    void Land()
    {
        percents[aimed] = struck;
        if (isGood || struck is >= SmithyData.RightFrom and <= SmithyData.RightTo)
            Praise(isGood ? "Forge.GoodBlow" : "Forge.Right");
        shakes = isGood ? Quiet * 1.6f : Quiet;
        Sparks.Fly(new(Middle - Sparks.Rect.Position.X, IronHeight + 112 + Sparks.Rect.Position.Y), Warmth * (isGood ? 1.4f : 1));
        Sounds.PlayAudio(isGood ? "gong.ogg" : struck >= 90 ? "hammer_high.ogg" : struck >= 50 ? "hammer.ogg" : "hammer_low.ogg");
        Paint();
    }

    void Praise(string word)
    {
        Praised.Text = Texts.GetText(word);
        Stamp.Rect.Position = new(Middle - 26, -196);
        Stamp.Rect.Active = true;
    }

    /// <summary>By whole steps to and fro, less and less.</summary>
    void Shake(float passed)
    {
        const float wide = 7, often = 62;
        if (shakes <= 0)
            return;
        shakes = Math.Max(0, shakes - passed);
        float force = wide * shakes / Quiet;
        Shaken.Position = new(MathF.Round(MathF.Sin(shakes * often) * force), MathF.Round(MathF.Cos(shakes * often * 1.3f) * force * .7f));
        if (shakes == 0)
            Shaken.Position = Vector2.Zero;
    }

    /// <summary>While iron is red one hears the fire, and the tune of the smiths.</summary>
    void Hear(bool burning)
    {
        if (burning == fire.IsPlaying)
            return;
        if (burning)
        {
            Sounds.PauseGameBGM();
            Sounds.PlayMusic("forge.ogg", loop: true);
            fire.Clip = Music.GetAudioClip("fire.ogg");
            fire.Volume = GlobalUserSettingManager.Setting.SoundVolume;
            fire.Play();
        }
        else
        {
            fire.Stop();
            Sounds.PlayGameBGM();
        }
    }

    void Paint()
    {
        int step = (int)MathF.Round(Warmth * Steps), face = (int)MathF.Round(Warmth * FaceSteps) * Steps / FaceSteps;
        int glow = burns ? Math.Clamp((int)MathF.Ceiling(Warmth * GlowSteps) + (flares > 0 ? 1 : 0), 1, GlowSteps) : 0;
        bool isDown = age >= Lands && age < Lifts, flashes = age >= Lands && age < Dark;
        Room.ChangeTo($"forge_room_{glow}");
        Flames.ChangeTo(burns ? $"forge_fire_{glow}" : "");
        Iron.ChangeTo($"iron_{shape}_{string.Join('-', percents.Select(static p => (p + Percents / 2) / Percents * Percents))}_{step}");
        Smith.ChangeTo(look is null ? "" : $"smith_{(!burns ? "rest" : isDown ? "down" : "up")}_{face}_{look}");
        Flash.Sprite = flashes ? $"forge_flash_{glow}" : "";
        Burst.Sprite = age >= Lands && age < Flown ? $"forge_sparks_{glow}" : "";
        Smith.Rect.Position = new(Middle + Aside - SmithWidth / 2, age < Lands ? -8 : -24);
        Flash.Rect.Position = new(Middle - FlashWidth / 2, -130);
        Burst.Rect.Position = new(Middle - FlashWidth / 2, -158);
        Aim.Rect.Position = new(Middle - 125, -554);
        Aim.Rect.Active = burns && age >= Over;
        Star.Rect.Position = new(Middle - 158, -52);
        Seal.Rect.Position = new(Middle - 126, -204);
    }
}
