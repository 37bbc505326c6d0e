namespace Songfeng.Engine;

/// <summary>
/// Something that stands still while anybody holds it. Each holder gives its own token back, so nobody can let go for
/// another; after a reset the old tokens do nothing.
/// </summary>
public sealed class Holds
{
    int age;

    public int Count { get; private set; }

    public bool Any => Count > 0;

    public IDisposable Take()
    {
        Count++;
        return new Token(this);
    }

    public void Reset()
    {
        age++;
        Count = 0;
    }

    sealed class Token(Holds owner) : IDisposable
    {
        readonly int age = owner.age;
        bool given;

        public void Dispose()
        {
            if (!given && age == owner.age)
                owner.Count--;
            given = true;
        }
    }
}
