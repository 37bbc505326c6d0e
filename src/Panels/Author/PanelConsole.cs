using System.Text.RegularExpressions;

namespace Songfeng.Panels;

/// <summary>
/// Where authors see and try what they write: left everything there is by subject, right what the chosen entry says, and
/// below a line for a call or a command.
/// </summary>
public sealed class PanelConsole : PanelBase
{
    const float Folded = 90;
    const int Tables = 0, Calls = 1, Album = 3;

    readonly HashSet<string> open = [];
    readonly List<(string Subject, int Count, DeskRow? Row)> shown = [];
    ItemList Rows = null!, Shelves = null!, Branches = null!;
    PictureAlbum album = null!;
    TreeView tree = null!;
    InputField SearchInput = null!, Line = null!;
    Label Title = null!, Told = null!, Answer = null!;
    Node GoBtn = null!;
    int page;
    (string Subject, string ID) choice;
    DeskRow? chosen;

    /// <summary>F1 opens the desk in a game that was begun for it.</summary>
    public static void Place()
    {
        Known.Watch();
        EventSystem.KeyDown += static input =>
        {
            if (input.Key == Key.F1 && People.GetLeader() is not null)
                UI.Open(Panel.Console);
        };
    }

    protected override void Init()
    {
        Rows.Init(ShowRow);
        album = new(Shelves, picture => Choose(picture));
        tree = new(Branches, Tell);
        SearchInput.ValueChanged.Set(_ => ShowRows());
        Line.Submit.Set(_ => Run());
        Told.Node.Add<HandleHyperLink>().Clicked = (_, name) => Pick(name);
        Container["RunBtn"].SetButtonOnClick(Run);
        Container["GoBtn"].SetButtonOnClick(Go);
        GoBtn.Active = false;
        for (int i = 0; i < DeskPages.All.Length; i++)
        {
            int which = i;
            Container[$"Page{i}"].SetToggleOnValueChanged(on => Turn(on ? which : page));
        }
    }

    /// <summary>Whoever has looked at something in the game finds the desk as he left it.</summary>
    protected override void Show() => ShowRows();

    public override void OnConfirm() => Run();

    void Turn(int which)
    {
        page = which;
        choice = default;
        Choose(null);
    }

    /// <summary>Subjects lie folded until they are opened; a word in the field opens all that hold it or are called so.</summary>
    void ShowRows()
    {
        shown.Clear();
        string words = SearchInput.Text;
        foreach (var (subject, all) in DeskPages.All[page]())
        {
            var rows = all.Where(row => row.Has(words) || subject.Contains(words, StringComparison.OrdinalIgnoreCase)).ToList();
            if (rows.Count == 0)
                continue;
            shown.Add((subject, rows.Count, null));
            if (words != "" || open.Contains(subject))
                shown.AddRange(rows.Select(row => (subject, 0, (DeskRow?)row)));
        }
        Rows.SetDynamicTotalCount(shown.Count);
        Shelves.Node.Active = page == Album;
        Container["Sheet"].Active = page != Album && chosen?.Grow is null;
        Branches.Node.Active = chosen?.Grow is not null;
        if (page == Album)
            album.Show(shown.Exists(static row => row.Row is not null) ? [.. shown.Select(static row => row.Row).OfType<DeskRow>()]
                : [.. DeskPages.All[page]().SelectMany(static family => family.Rows)]);
    }

    void ShowRow(Node cell, int index)
    {
        var row = Part.Of(cell);
        var (subject, count, entry) = shown[index];
        row["Arrow"].Active = entry is null;
        row["Arrow"].Rect.Rotation = open.Contains(subject) || SearchInput.Text != "" ? 0 : Folded;
        row["Subject"].Text = entry is null ? $"{subject}　{count}" : "";
        row["ID"].Text = entry is null ? "" : entry.ID;
        row["Name"].Text = entry is null ? "" : entry.Name;
        // What is chosen is told beside it.
        row.ToolTip.Explain(entry is not null && choice != (subject, entry.ID) ? entry.Hint : "");
        row.Toggle.SetQuietly(entry is not null && choice == (subject, entry.ID));
        row.SetToggleOnValueChanged(_ =>
        {
            if (entry is not null)
            {
                choice = (subject, entry.ID);
                Choose(entry);
            }
            else
            {
                if (!open.Remove(subject))
                    open.Add(subject);
                ShowRows();
            }
        });
    }

    void Choose(DeskRow? row)
    {
        chosen = row;
        Title.Text = row?.ID ?? "";
        if (row?.Grow is { } grow)
            tree.Show(grow());
        else
            Told.Text = row?.Tell() ?? "";
        Answer.Text = "";
        GoBtn.Active = row is not null && page == Tables;
        if (row is not null && page == Album)
            Line.Text = row.ID; // from here it can be copied
        if (row is not null && FunctionModel.Functions.Find(row.ID) is { } function && page == Calls)
        {
            Line.Text = DeskPages.Skeleton(function);
            Told.Text = string.Join('\n', function.Parameters.Select(static parameter =>
                $"{parameter.ArgType}　<a href={parameter.Name}><u><color=#2F5573>{parameter.Name}</color></u></a>{(parameter.Multi ? " ..." : "")}")
                .Prepend(row.Tell()));
        }
        ShowRows();
    }

    /// <summary>What a branch has answered; without words it is to be seen in the game.</summary>
    void Tell(string? answer)
    {
        if (answer is null)
            Close();
        else
            Answer.Text = answer == "" ? Texts.GetText("Desk.Done") : answer;
    }

    /// <summary>The name of an argument makes room for what the author picks.</summary>
    void Pick(string name)
    {
        string type = FunctionModel.Functions.Find(chosen?.ID)!.Parameters.First(parameter => parameter.Name == name).ArgType;
        UI.Open(Panel.SelectString, new(Choices.For(type, Line.Text),
            choice => Line.Text = Regex.Replace(Line.Text, $@"(?<=[(,] ?){name}(?=[,)])", choice.Replace("$", "$$")),
            Choices.NamesFor(type, Line.Text)));
    }

    void Go()
    {
        Close();
        if (!AuthorsGame.Show(chosen!.ID))
            UI.ShowFloating(Texts.FormatTextID("Author.Unseen", chosen.ID));
    }

    void Run()
    {
        try
        {
            Answer.Text = Line.Text.Contains('(') ? ScriptTrial.Run(Line.Text) is { Length: > 0 } answer ? answer : Texts.GetText("Desk.Done")
                : ConsoleCommands.Run(Line.Text) ?? Texts.GetText("Desk.Done");
        }
        catch (FormatException e)
        {
            Answer.Text = e.Message;
        }
        ShowRows();
    }
}
