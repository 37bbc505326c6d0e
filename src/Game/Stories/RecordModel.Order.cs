namespace Songfeng.Game.Stories;

/// <summary>What happens first and is told last.</summary>
partial class RecordModel
{
    /// <summary>What waits to be written; null while everything is written at once.</summary>
    List<Action>? held;

    /// <summary>
    /// A story goes first, for it may still change how something ends, but it is told below that: nobody finds a knife before its owner has fallen.
    /// </summary>
    public void TellBelow(Action story, Action end)
    {
        var outer = held;
        var lines = held = [];
        try
        {
            story();
        }
        finally
        {
            held = outer; // a fight may have ended within the story of another
        }
        try
        {
            end();
        }
        finally
        {
            foreach (var line in lines)
                line();
        }
    }

    bool Holds(Action line)
    {
        held?.Add(line);
        return held is not null;
    }
}
