namespace Songfeng.Panels;

/// <summary>Explains something beside the pointer, and keeps up with it.</summary>
public abstract class PanelNote<T> : PanelBase<T>
{
    const float Pause = 1;

    Label NameText = null!, KindText = null!, DescText = null!;
    ItemList LineList = null!;
    T about = default!;
    float sinceLast;

    /// <summary>What stands there: a name, what lies at its right, words, and lines with or without a value.</summary>
    protected sealed class Note
    {
        public string Name = "", Kind = "", Desc = "";

        public List<(string Text, string Value, bool IsHeading)> Lines { get; } = [];

        /// <summary>Above lines that belong together.</summary>
        public void Head(string text)
        {
            if (text.Length > 0)
                Lines.Add((text, "", true));
        }

        public void Add(string? text, string value = "")
        {
            if (!string.IsNullOrEmpty(text))
                Lines.Add((text, value, false));
        }

        public void AddAll(IEnumerable<string> texts)
        {
            foreach (string text in texts)
                Add(text);
        }
    }

    protected abstract void Tell(T about, Note note);

    protected sealed override void Init()
    {
        LineList.Init();
        Node.Add<Button>().Click.Add(OnCancel);
    }

    protected sealed override void Show(T what)
    {
        about = what;
        Write();
        PlaceBesidePointer(0);
    }

    protected override void Hide() => about = default!;

    protected override void OnUpdate()
    {
        if (!IsOpen || (sinceLast += Clock.UnscaledDelta) < Pause)
            return;
        Write();
    }

    protected static string Text(string key, params ReadOnlySpan<object?> args) => Texts.FormatTextID(key, args);

    void Write()
    {
        sinceLast = 0;
        var note = new Note();
        Tell(about, note);
        NameText.Text = note.Name;
        KindText.Text = note.Kind;
        DescText.Text = note.Desc;
        DescText.Node.Active = note.Desc.Length > 0;
        LineList.Node.Active = note.Lines.Count > 0;
        LineList.Show(note.Lines, static (line, told) =>
        {
            (line.Text, line["Value"].Text, bool isHeading) = told;
            line.Label.Bold = isHeading;
            line.Label.Color = isHeading ? Inks.CinnabarDeep : Label.Ink;
        });
    }
}
