using System.Text;

namespace Songfeng.Game.Battle;

/// <summary>Tells the fight. A paragraph is what one deed does to one person.</summary>
public sealed partial class BattleManager
{
    readonly StringBuilder told = new(), toldLast = new();
    readonly HashSet<string> said = [];

    /// <summary>
    /// Adds a sentence, with the names of both and what hangs on them. One that tells what a blow sets off comes last in its
    /// paragraph; and unless it counts something, it stands there once, however often that happens.
    /// </summary>
    public void Tell(string desc, BattleEntity? attacker, BattleEntity? defender, int value = 0, bool afterHit = false)
    {
        if (desc.Length == 0)
            return;
        var text = afterHit ? toldLast : told;
        int start = text.Length;
        text.Append(desc);
        Put("[Attacker]", attacker?.Name);
        Put("[Defender]", defender?.Name);
        Put("[AtkWeapon]", attacker?.Character.GetWeaponName());
        Put("[DefWeapon]", defender?.Character.GetWeaponName());
        if (value != 0)
            Put("[VALUE]", value.ToString());
        else if (!said.Add(text.ToString(start, text.Length - start)))
        {
            text.Length = start;
            return;
        }
        text.Append('\n');

        void Put(string name, string? with) => text.Replace(name, with ?? "", start, text.Length - start);
    }

    /// <summary>Whoever fights every week doesn't want to read the same of each blow: what he has read in this season isn't told.</summary>
    /// <returns>Whether it has been told.</returns>
    public bool TellFresh(string desc, BattleEntity? attacker, BattleEntity? defender)
    {
        if (desc.Length == 0 || !TriggerModel.IsAside && !Records.Wear(desc, TimeModel.DaysPerSeason))
            return false;
        Tell(desc, attacker, defender);
        return true;
    }

    /// <summary>The paragraph is complete.</summary>
    /// <param name="struck">The part of the body.</param>
    public void EndParagraph(string? struck = null)
    {
        string paragraph = told.Append(toldLast).Replace("[BodyPart]", struck).ToString();
        DropParagraph();
        if (paragraph.Length > 0)
            EventDispatcher.Broadcast(Events.Battle.AddRecord, paragraph[..^1]);
    }

    void DropParagraph()
    {
        told.Clear();
        toldLast.Clear();
        said.Clear();
    }
}
