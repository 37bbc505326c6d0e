/*
 * Makes two people of the given kinds in a school begun from the seed, lets the game play both
 * sides, and prints each record of the fight as it comes. The last lines tell the result and what
 * is left of both.
 */
namespace Songfeng.Playtest.Commands;

/// <summary>Lets two people fight, and prints it as the game tells it.</summary>
static class DuelCommand
{
    public static int Run(string[] words)
    {
        if (words is not [var number, var one, var other] || !int.TryParse(number, out int seed))
            throw new UsageException("A duel takes a number and two kinds of people.");
        // Comes before anybody is made, since the seed decides who they turn out to be.
        PlaceCommand.BeginSchool(seed);
        var fighters = new List<int>();
        foreach (string kind in (string[])[one, other])
        {
            if (People.GenerateCharacter(kind) is not { } fighter)
            {
                Console.Error.WriteLine($"There is no '{kind}'.");
                return 1;
            }
            fighters.Add(fighter.ID);
            Console.WriteLine($"{fighter.Name}　{fighter.GetCurrentValue(CharacterPropertyType.HP)}　"
                + $"{fighter.GetWeaponName()}　{fighter.GetAtkMartialSkill()?.Info?.GetName()}");
        }
        // Listens before the fight is entered, so that its first records are printed too.
        EventDispatcher.AddListener(Events.Battle.AddRecord, static text => Console.WriteLine($"\n{ReadCommand.Plain(text)}"));
        Fight.AutoBattle = true;
        // The first one named stands on the player's side, so PlayerWin means that he has won.
        Fight.EnterBattle(new(BattleType.Compete, "", fighters[..1], fighters[1..]));
        while (Fight.StartedBattle)
            Fight.Step(1);
        var left = Fight.Entities.Select(static entity =>
            $"{entity.Character.Name} {entity.Character.GetCurrentValue(CharacterPropertyType.HP)}，{entity.CurrentTurn}");
        Console.WriteLine($"\n{Fight.Result}　{string.Join('，', left)}");
        return 0;
    }
}
