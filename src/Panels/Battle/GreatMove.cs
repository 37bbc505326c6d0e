namespace Songfeng.Panels;

/// <summary>
/// Before a great move lands, the ground fades into bare paper, and its name is written there, character by character, at the feet of
/// those who fight. The last blow stands on the same paper.
/// </summary>
public sealed class GreatMove : Component
{
    const float Character = 200, Stroke = .1f, Stays = .35f, Fades = .4f, Steps = 12;
    const int Most = 6;

    /// <summary>By the time it lands so much of the name is left, and so long before that it begins to fade.</summary>
    const float Ghost = .12f, Yields = .3f;

    /// <summary>How much of the ground the paper hides while something is written on it, and in the end.</summary>
    const float Written = .72f, Bare = .93f;

    readonly List<Image> characters = [];
    Image paper = null!;
    float age, lands, fadesFrom, laid = Written;
    string name = "";
    int written;

    public bool IsShowing => paper.Rect.Active;

    /// <summary>How often it has been done without a break.</summary>
    public int Times { get; private set; }

    /// <summary>There is something to be read, too.</summary>
    public bool IsWritten => IsShowing && written > 0;

    protected override void OnCreate()
    {
        paper = new RectNode("Paper", Node).Fill(-16, -9, -16, -9).Add(new Image { Color = Label.Paper });
        age = Fades;
        for (int i = 0; i < Most; i++)
            characters.Add(new RectNode("Character", Node).PlaceAt(0, 0, Character, Character * 216 / 220).Add(new Image { Sprite = "" }));
        Show();
    }

    /// <param name="top">In the middle, on the field with y downwards.</param>
    /// <param name="seconds">Until the blow lands; by then one looks at nothing else.</param>
    public void Write(string name, System.Numerics.Vector2 top, float seconds)
    {
        // Whoever does it again has it written already.
        bool isThere = IsWritten && age < fadesFrom && this.name == name;
        Times = isThere ? Times + 1 : 1;
        if (!isThere)
            age = 0;
        fadesFrom = age + seconds + Stays;
        if (isThere)
            return;
        this.name = name;
        lands = seconds;
        laid = Written;
        written = Math.Min(name.Length, Most);
        for (int i = 0; i < characters.Count; i++)
        {
            characters[i].Sprite = i < written ? $"written_{name[i]}" : "";
            characters[i].Rect.Position = new(top.X + Character * (i - written / 2f), -top.Y);
        }
        Show();
    }

    /// <summary>Nothing is written, and the paper stays.</summary>
    public void Stay()
    {
        if (IsShowing && laid == Bare)
            return;
        age = 0;
        fadesFrom = float.PositiveInfinity;
        laid = Bare;
        written = 0;
        Show();
    }

    public void Clear()
    {
        fadesFrom = 0;
        age = Fades;
        Show();
    }

    protected override void OnUpdate()
    {
        if (age >= fadesFrom + Fades)
            return;
        age += Clock.Delta;
        Show();
    }

    void Show()
    {
        float left = Math.Clamp((fadesFrom + Fades - age) / Fades, 0, 1);
        // In steps: each draws the whole field anew.
        left = MathF.Ceiling(left * Steps) / Steps;
        float read = float.Lerp(Ghost, 1, MathF.Ceiling(Math.Clamp((lands - age) / Yields, 0, 1) * Steps) / Steps);
        float come = Math.Min(1, MathF.Ceiling(age / .15f * Steps) / Steps);
        paper.Color = paper.Color.WithAlpha((byte)(255 * laid * left * come));
        paper.Rect.Active = left > 0;
        for (int i = 0; i < characters.Count; i++)
        {
            characters[i].Rect.Active = left > 0 && i < written && age >= i * Stroke;
            characters[i].Color = characters[i].Color.WithAlpha((byte)(215 * left * read));
        }
    }
}
