namespace Songfeng.Engine.Tests;

public sealed class SceneLoadingTests : IDisposable
{
    static readonly List<string> told = [];

    public SceneLoadingTests() => told.Clear();

    public void Dispose() => Scene.Reset();

    /// <summary>Takes two frames.</summary>
    sealed class Slow(string name) : SceneStart
    {
        public Slow() : this("slow") { }

        protected override IEnumerator<Wait> Begin()
        {
            told.Add($"{name} begins");
            yield return Wait.Frame;
            yield return Wait.Frame;
        }

        protected override void Leave(Action go)
        {
            told.Add($"{name} is left");
            go();
        }

        protected override void OnDestroy() => told.Add($"{name} goes");
    }

    /// <summary>Another one takes its place before it is there.</summary>
    sealed class Elsewhere : SceneStart
    {
        protected override IEnumerator<Wait> Begin()
        {
            Load("b");
            yield return Wait.Frame;
            told.Add("goes on");
        }
    }

    sealed class Broken : SceneStart
    {
        protected override IEnumerator<Wait> Begin()
        {
            yield return Wait.Frame;
            throw new InvalidOperationException("the bridge is gone");
        }
    }

    static void Load(string name) => Scene.Load(new Slow(name), () => told.Add($"{name} is there"));

    static void Live(int frames)
    {
        for (int i = 0; i < frames; i++)
            Scene.Frame(.1f);
    }

    [Fact]
    public void OnlyTheLastIsToldToBeThere()
    {
        Load("a");
        Live(1);
        Load("b"); // while the first is still coming
        Live(4);
        Scene.Post(static () => // within a frame
        {
            Load("c");
            Load("d");
            told.Add("the frame ends");
        });
        Live(5);
        Assert.Equal(["a begins", "a goes", "b begins", "b is there", "the frame ends", "b goes", "d begins", "d is there"], told);
    }

    [Fact]
    public void OneThatLeadsElsewhereIsNeverThere()
    {
        Scene.Load(new Elsewhere(), static () => told.Add("elsewhere is there"));
        Live(4);
        Assert.Equal(["b begins", "b is there"], told);
    }

    /// <summary>The system may ask for the end of the program just then.</summary>
    [Fact]
    public void WhatOthersHaveAskedForHappensInTheNextOne()
    {
        Load("a");
        Scene.Post(static () => Load("b"));
        Live(1);
        Scene.Post(static () => told.Add("it is done"));
        Live(1);
        Assert.Equal(["a begins", "a goes", "b begins", "it is done"], told);
    }

    [Fact, MeantToFail]
    public void OneThatFailsIsInTheLogAndNeverThere()
    {
        var errors = new List<string>();
        void Hear(string text, string trace) => errors.Add(text + trace);
        Log.ErrorLogged += Hear;
        Scene.Load(new Broken(), static () => told.Add("there"));
        Live(4);
        Log.ErrorLogged -= Hear;
        Assert.Empty(told);
        Assert.Contains("the bridge is gone", Assert.Single(errors));
    }

    [Fact]
    public void AButtonLeadsThereAndAnUnknownSceneIsToldWhereItIsWritten()
    {
        var find = Markup.ComponentOf;
        Markup.ComponentOf = static name => name == "Slow" ? new Slow() : null;
        var markup = new Markup(static _ => "");
        Load("a");
        var button = markup.Read("""<panel><button name="Go" at="0 0 100 50" scene="Slow"/></panel>""", "a.xml", static (_, _) => true)
            .Clone(Stage.Root).Children[0];
        Live(3);
        Player.Click(button);
        Live(3);
        var fault = Assert.Throws<MarkupException>(() => markup.Read("<panel>\n<button scene=\"Sow\"/></panel>", "b.xml", static (_, _) => true));
        Markup.ComponentOf = find;
        Assert.Equal(["a begins", "a is there", "a is left", "a goes", "slow begins"], told);
        Assert.Contains("b.xml:2", fault.Message);
        Assert.Contains("there is no scene 'Sow'", fault.Message);
    }
}
