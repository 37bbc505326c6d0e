namespace Songfeng.Playtest.Commands;

/// <summary>
/// Lets somebody clumsy found one school after the other, small and large in turn. Each is a game of its own, so the number of one
/// that went wrong is enough to see it again.
/// </summary>
static class ClumsyCommand
{
    const int Steps = 2000;

    static readonly int[] members = [6, 40];

    public static int Run(string[] words)
    {
        int rounds = 1;
        if (words is not [var number, .. var more] || !int.TryParse(number, out int seed) || more.Length > 1
            || more is [var many] && !int.TryParse(many, out rounds))
            throw new UsageException("A number says which course chance takes, another how many schools there are.");
        int failed = 0;
        for (int round = seed; round < seed + rounds; round++)
        {
            if (!DriveCommand.Play($"clumsy {round}", ["start", $"seed {round}", $"clumsy {members[round % members.Length]} {Steps}"],
                Path.Combine("out", "play", $"clumsy-{round}")))
                failed++;
            Scene.Reset();
            Host.Current = new();
            GlobalUserSettingManager.Forget();
        }
        Console.WriteLine($"{rounds - failed} of {rounds} schools have borne {Steps} steps each.");
        return failed == 0 ? 0 : 1;
    }
}
