namespace Songfeng.Playtest.Commands;

/// <summary>A first word of the command line, the words that may follow, and what answers it with an exit code.</summary>
public sealed record Command(string Name, string Words, string Does, Func<string[], int> Run)
{
    /// <summary>What plays by itself, measures or tells.</summary>
    public static readonly Command[] All =
    [
        new("drive", "FILE|- [--out DIR] [--window]", "plays a script and takes pictures; - takes its steps as they are typed", DriveCommand.Run),
        new("bench", "[NAME]", "measures what the game promises", BenchCommand.Run),
        new("pictures", "[COMMIT] [--out DIR]", "which pictures look otherwise than in the last commit or in this one, before and after", PicturesCommand.Run),
        new("effects", "[COMMIT]", "which answers, things, states, hurts, skills and errands do something else than in the last commit or in this one",
            EffectsCommand.Run),
        new("methods", "FILE SCRIPT...", "plays scripts and writes down which methods a release should compile", MethodsCommand.Run),
        new("item", "[ID]", "what a player reads about a thing", ReadCommand.Item),
        new("skill", "[ID]", "what a player reads about a martial skill", ReadCommand.Skill),
        new("place", "[ID]", "who and what stands in a place", PlaceCommand.Run),
        new("duel", "SEED WHO WHO", "a fight between two people, told", DuelCommand.Run),
        new("duels", "[COUNT]", "who wins against whom, school by school", DuelsCommand.Run),
        new("forecast", "[COUNT] [KIND]", "how many fights of each kind, or of this one, are won after each word that foretells them", ForecastCommand.Run),
        new("defeats", "[COUNT]", "why equals lose who fight badly, and what they are told", DefeatsCommand.Run),
        new("tower", "[COUNT]", "how many cushions a growing school wins there", TowerCommand.Run),
        new("tournament", "[COUNT]", "how often the leader wins there, year by year", TournamentCommand.Run),
        new("follow", "SEED [ID|all DAYS]", "somebody's days on the land, told like a diary, or how all of them fare", FollowCommand.Run),
        new("life", "FOLDER...", "what the sheets of a kept school tell of its people", LifeCommand.Run),
        new("towns", "", "what land and houses in towns earn", TownsCommand.Run),
        new("year", "SEED [YEARS] [MANNER] [--keep DIR] [--from DIR]",
            "a year or more as most people would play them, what they were like, and which quests came; keeps the game of each season, "
                + "or goes on from one", YearCommand.Run),
        new("lines", "SEED [YEARS] [MANNER]", "the same line by line, each with its hour, weather, place and people", YearCommand.Read),
        new("aims", "SEED [YEARS] [MANNER] [--from DIR]", "the same again, with all that there is to want each morning", YearCommand.Want),
        new("month", "SEED", "the first month of somebody who does only what he is told, and whether he has food and money", YearCommand.Month),
        new("hour", "SEED", "the first hour of somebody who has never played, and when he meets what", YearCommand.Hour),
        new("clumsy", "SEED [ROUNDS]", "somebody who scrolls, types, clicks and resizes where nobody means to, and which round stops the game",
            ClumsyCommand.Run),
        new("person", "SEED [COUNT]", "who chance makes of it", PersonCommand.Run),
    ];
}

/// <summary>The words of the command line make no sense.</summary>
public sealed class UsageException(string message) : Exception(message);
