using System.Globalization;
using System.Net;
using System.Net.Mail;
using System.Text;

namespace Songfeng.Game.Framework;

/// <summary>Shows the player each new error once, keeps all of them in a file, and mails them if the settings say where to.</summary>
public sealed class ErrorReport : IDisposable
{
    const int UsualPort = 25;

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
        Task.Run(async () =>
        {
            bool taken = false;
            try
            {
                using var mail = new MailMessage
                {
                    From = new(setting.MailAccount!), Subject = subject, SubjectEncoding = Encoding.UTF8, Body = body, BodyEncoding = Encoding.UTF8,
                    Priority = MailPriority.High,
                };
                foreach (string receiver in setting.MailReceivers!)
                    mail.To.Add(receiver);
                var server = new Uri($"smtp://{setting.MailServer}");
                using var client = new SmtpClient(server.Host, server.Port > 0 ? server.Port : UsualPort);
                if (setting.MailPassword is { Length: > 0 } password)
                {
                    // Nobody on the way reads it.
                    client.EnableSsl = true;
                    client.Credentials = new NetworkCredential(setting.MailAccount, password);
                }
                await client.SendMailAsync(mail);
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
                File.AppendAllText(file, $"{DateTime.Now:s} {GlobalConfigManager.VersionConfig} {text}\n{trace}\n\n");
            }
            catch (Exception e)
            {
                Log.Warning($"The report could not be written: {e.Message}");
            }
        }
        Scene.Post(() => GlobalManager.Panels.Open(Panel.Error, $"{text}\n{trace}"));
    }
}
