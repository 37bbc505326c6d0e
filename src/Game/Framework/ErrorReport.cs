using System.Globalization;
using MailKit.Net.Smtp;
using MimeKit;

namespace Songfeng.Game.Framework;

/// <summary>Shows the player each new error once, keeps all of them in a file, and mails them if the settings say where to.</summary>
public sealed class ErrorReport : IDisposable
{
    readonly HashSet<string> shown = [];
    readonly string file = UserFolder.At("reports", DateTime.Now.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture) + ".txt");

    public ErrorReport() => Log.ErrorLogged += Hear;

    /// <summary>Whether the settings name a server, an account and somebody who reads the mail.</summary>
    public static bool CanSend => GlobalUserSettingManager.Setting is { MailServer: not null, MailAccount: not null, MailReceivers.Count: > 0 };

    /// <summary>Tells on the main thread whether the mail was taken.</summary>
    public static void SendMail(string subject, string body, Action<bool> sent)
    {
        if (!CanSend)
        {
            sent(false);
            return;
        }
        var setting = GlobalUserSettingManager.Setting;
        string server = setting.MailServer!, account = setting.MailAccount!;
        var mail = new MimeMessage { Subject = subject, Priority = MessagePriority.Urgent, Body = new TextPart("plain") { Text = body } };
        Task.Run(async () =>
        {
            bool taken = false;
            try
            {
                mail.From.Add(MailboxAddress.Parse(account));
                foreach (string receiver in setting.MailReceivers!)
                    mail.To.Add(MailboxAddress.Parse(receiver));
                using var client = new SmtpClient();
                await client.ConnectAsync(server);
                if (setting.MailPassword is { Length: > 0 })
                    await client.AuthenticateAsync(account, setting.MailPassword);
                await client.SendAsync(mail);
                taken = true;
            }
            catch (Exception e)
            {
                Log.Warning($"The report could not be mailed: {e.Message}");
            }
            Scene.Post(() => sent(taken));
        });
    }

    public void Dispose() => Log.ErrorLogged -= Hear;

    /// <summary>One place may fail with many words: only the calls in the trace count.</summary>
    static string PlaceOf(string trace) =>
        string.Concat(trace.Split('\n').Select(line => line.Trim()).Where(line => line.StartsWith("at ", StringComparison.Ordinal))) is { Length: > 0 } calls
            ? calls
            : trace;

    /// <summary>Errors come from any thread.</summary>
    void Hear(string text, string trace)
    {
        lock (shown)
        {
            if (trace.Length == 0 || !shown.Add(PlaceOf(trace)))
                return;
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                File.AppendAllText(file, $"{DateTime.Now:s} {text}\n{trace}\n\n");
            }
            catch (Exception e)
            {
                Log.Warning($"The report could not be written: {e.Message}");
            }
        }
        Scene.Post(() => GlobalManager.Panels.Open(Panel.Error, $"{text}\n{trace}"));
    }
}
