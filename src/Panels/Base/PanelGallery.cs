using System.Numerics;

namespace Songfeng.Panels;

/// <summary>Shows every control and frame in every state, for those who draw and write panels.</summary>
public sealed class PanelGallery : PanelBase
{
    const int ManyRows = 10_000;

    // Those that are not as wide as a button.
    static readonly Dictionary<string, Vector2> odd = new() { ["slip"] = new(122, 68), ["move"] = new(74, 220), ["bamboo"] = new(14, 120) };

    static readonly string[] things = ["icon_book", "icon_scroll", "icon_sword_iron", "icon_gourd", "icon_tea", "icon_herb", "icon_map"];
    static readonly string[] slips = ["Controls", "States", "Sheets", "Long"];

    Slider Volume = null!;
    InputField NameInput = null!;
    Label VolumeText = null!, NameText = null!, Links = null!, LinkText = null!, Answer = null!;
    ItemList StateList = null!, LongList = null!;

    protected override void Init()
    {
        var pages = Container["Pages"].Node.GetOrAdd<TabGroup>();
        foreach (string page in slips)
            Container[page + "Slip"].SetOnChosen(() => pages.Switch(page));
        pages.Switch(slips[0]);
        Volume.ValueChanged.Add(value => VolumeText.Write($"{value:0}"));
        VolumeText.Write($"{Volume.Value:0}");
        NameInput.ValueChanged.Add(text => NameText.Text = text);
        var links = Links.Node.Add<HandleHyperLink>();
        links.Entered = place => LinkText.Text = place;
        links.Left = _ => LinkText.Text = "";
        Container["HintBtn"].ToolTip.Explain(Container["Story"].Text);
        Container["AmountBtn"].SetButtonOnClick(() =>
        {
            UI.Open(Panel.EditAmount, new(1, 1, 250, 100, "购买草药", amount => Answer.Text = $"{amount}", amount => $"共需{amount / 10}文"));
        });
        Container["LineBtn"].SetButtonOnClick(() => Write("改　名", "松风", FieldLines.Single, 12, trimSpace: false));
        Container["NoteBtn"].SetButtonOnClick(() => Write("批　注", "", FieldLines.WrappedSubmit, 60, trimSpace: true));
        Container["NoticeBtn"].SetButtonOnClick(() => UI.ShowFloating("银两不足。"));
        ShowStates();
        LongList.Init(ShowRow);
        LongList.SetDynamicTotalCount(ManyRows);
    }

    protected override void Show()
    {
        Container["Life"].Bar.Set(412, 570);
        Container["Force"].Bar.Set(144, 300);
        Container["Spirit"].Bar.Set(70, 100);
    }

    void Write(string title, string value, FieldLines lines, int limit, bool trimSpace) => UI.Open(Panel.EditString, new()
    {
        Title = title,
        Value = value,
        LineType = lines,
        CharacterLimit = limit,
        TrimSpace = trimSpace,
        ConfirmAction = text => Answer.Text = text,
    });

    void ShowRow(Node cell, int index)
    {
        var row = Part.Of(cell);
        row["Name"].Label.Write($"第{index + 1}卷");
        row["Number"].Label.Write($"{index * 37 % 1000}");
        row["Icon"].Sprite = things[index % things.Length];
    }

    /// <summary>Each style as its widgets wear it, whatever the pointer does.</summary>
    void ShowStates()
    {
        StateList.Init();
        foreach (string name in Styles.Names)
        {
            var style = Styles.Find(name)!;
            var row = (RectNode)StateList.InstantiateItem();
            var parts = Part.Of(row);
            parts["StyleName"].Text = name;
            var looks = parts["Looks"].ItemList;
            looks.Init();
            foreach (var state in Enum.GetValues<WidgetState>())
                row.Height = Math.Max(row.Height, 20 + ShowState(looks.InstantiateItem(), name, style, state));
        }
    }

    /// <summary>How high it is.</summary>
    static float ShowState(Node cell, string name, Style style, WidgetState state)
    {
        var picture = Part.Of(cell)["Picture"].Image;
        var text = Part.Of(cell)["Text"].Label;
        picture.Sprite = style[state].Picture;
        picture.UseNativeSize();
        if (odd.TryGetValue(name, out var size))
            picture.Rect.Size = size;
        text.Color = style[state].Text ?? Label.Ink;
        text.Node.Active = style[state].Text is not null;
        text.Vertical = size.Y > size.X;
        if (style.Box is { } box)
        {
            picture.Rect.Position = new(-40, 0);
            text.Rect.Fill(left: 70 + box.X / 2);
            text.Align = Align.Left;
            text.Bold = false;
            text.Size = 26;
        }
        return picture.Rect.Height;
    }
}
