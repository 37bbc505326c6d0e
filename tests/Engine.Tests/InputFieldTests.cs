using System.Numerics;

namespace Songfeng.Engine.Tests;

public sealed class InputFieldTests : IDisposable
{
    readonly List<string> heard = [];
    readonly InputField field;

    public InputFieldTests()
    {
        field = new RectNode("field", Stage.Root).PlaceAt(0, 0, 400, 50).Add<InputField>();
        field.ValueChanged.Add(t => heard.Add("now " + t));
        field.Submit.Add(t => heard.Add("submit " + t));
        field.EndEdit.Add(t => heard.Add("end " + t));
    }

    public void Dispose()
    {
        Scene.Reset();
        Host.Current = new();
    }

    [Fact]
    public void TypingEndsWithEnterAndEscTakesItBack()
    {
        Player.Click(field.Node);
        Player.Type("松风");
        Player.Press(Key.Enter);
        Assert.Equal(["now 松风", "submit 松风", "end 松风"], heard);
        Assert.Null(Host.Current.Caret);
        heard.Clear();
        Player.Click(field.Node);
        Player.Type("馆");
        Player.Press(Key.Escape);
        Assert.Equal(["now 松风馆", "now 松风", "end 松风"], heard);
        Assert.True(field.WasCancelled);
    }

    [Theory]
    [InlineData("Left Left Text:x", "𠮷甲x乙丙")]
    [InlineData("Home Delete", "甲乙丙")] // a rare character is one, though it takes two places
    [InlineData("Left Left Shift+Right Text:x", "𠮷甲x丙")]
    [InlineData("Shift+Home Control+X Text:[ Control+V Text:]", "[𠮷甲乙丙")] // six is the most
    [InlineData("Control+Left Text:x Control+Right Backspace", "x𠮷甲乙")]
    [InlineData("Backspace Backspace Backspace Backspace Backspace", "")]
    [InlineData("Text:丁𠮷", "𠮷甲乙丙丁")] // no half of a character
    public void KeysEditTheText(string keys, string result)
    {
        field.Limit = 6;
        field.Text = "𠮷甲乙丙";
        field.Focus();
        Player.Press(Key.End);
        foreach (string key in keys.Split(' '))
            if (key.StartsWith("Text:"))
                Player.Type(key[5..]);
            else
                Player.Press(Enum.Parse<Key>(key.Split('+')[^1]), key.Contains('+') ? Enum.Parse<KeyMods>(key.Split('+')[0]) : default);
        Assert.Equal(result, field.Text);
    }

    [Fact]
    public void WhatIsBeingComposedShowsAtTheCaretAndIsNoTextYet()
    {
        field.Text = "松馆";
        field.Focus();
        Player.Press(Key.Home);
        Player.Press(Key.Right);
        float before = Host.Current.Caret!.Value.Left;
        heard.Clear();
        Compose("feng");
        Assert.Equal("松feng馆", field.Node.Find("Text Area/Text")!.Get<Label>()!.Text);
        Assert.True(Host.Current.Caret!.Value.Left > before + 20);
        Assert.Empty(heard);
        Player.Type("风");
        Assert.Equal(["now 松风馆"], heard);
    }

    /// <summary>Some systems let clicks through to the field while their input method is open.</summary>
    [Fact]
    public void NothingDoneWhileComposingHurtsTheText()
    {
        InputField[] fields = [field, new RectNode("second", Stage.Root).PlaceAt(0, 60, 400, 50).Add<InputField>()];
        var faults = new List<string>();
        Log.ErrorLogged += Hear;
        Player.Click(field.Node);
        Compose("ni hao");
        Player.Down(new(120, 25));
        Player.Move(new(30, 25));
        Player.Up(new(30, 25));
        Player.Type("风");
        Assert.Equal("风", field.Text);

        var random = new Random(3);
        for (int i = 0; i < 2000; i++)
            Do(random.Next(9));
        Log.ErrorLogged -= Hear;
        Assert.Empty(faults);

        void Do(int what)
        {
            var point = new Vector2(random.Next(400), random.Next(110));
            switch (what)
            {
                case 0: Compose(""); break;
                case 1 or 2: Compose("songfeng"[..random.Next(1, 9)]); break;
                case 3: Player.Type("风𠮷"); break;
                case 4: Player.Down(point, random.Next(1, 3)); break;
                case 5: Player.Move(point); break;
                case 6: Player.Up(point); break;
                case 7: Player.Press((Key)random.Next((int)Key.Backspace, (int)Key.End + 1), (KeyMods)random.Next(4)); break;
                default: fields[random.Next(2)].Text = "松风"[random.Next(2)..]; break;
            }
        }

        void Hear(string text, string trace) => faults.Add(text + trace);
    }

    static void Compose(string text)
    {
        Input.Push(new(InputKind.Composition) { Text = text });
        Scene.Frame(.02f);
    }
}
