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

        public List<(string Text, string Value)> Lines { get; } = [];

        public void Add(string? text, string value = "")
        {
            if (!string.IsNullOrEmpty(text))
                Lines.Add((text, value));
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
        LineList.Show(note.Lines, (line, told) => (line.Text, line["Value"].Text) = told);
    }
}
