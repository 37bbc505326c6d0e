using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Songfeng.Game.Tests.Framework;

public class MailTests
{
    [Fact]
    public void AReportReachesTheServerOfTheSettings()
    {
        using var game = new TestGame();
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var setting = GlobalUserSettingManager.Setting;
        (setting.MailServer, setting.MailAccount) = ($"127.0.0.1:{((IPEndPoint)server.LocalEndpoint).Port}", "player@songfeng.test");
        setting.MailReceivers = ["first@songfeng.test", "second@songfeng.test"];
        string mail = "";
        var taker = new Thread(() => mail = TakeMail(server));
        taker.Start();

        Assert.True(Send());
        taker.Join();
        foreach (string part in (string[])["MAIL FROM:<player@songfeng.test>", "RCPT TO:<first@songfeng.test>", "RCPT TO:<second@songfeng.test>",
            Encoded("手游错误"), Encoded("第一处\n第二处\n")])
            Assert.Contains(part, mail);

        setting.MailServer = "127.0.0.1:1";
        Assert.False(Send());
    }

    static bool Send()
    {
        bool? taken = null;
        ErrorReport.SendMail("手游错误", "第一处\n第二处\n", answer => taken = answer);
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Scene.Frame(.1f);
            return taken is not null;
        }, TimeSpan.FromSeconds(20)));
        return taken == true;
    }

    static string Encoded(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));

    /// <summary>Everything that the game says to a server that takes one mail.</summary>
    static string TakeMail(TcpListener server)
    {
        using var client = server.AcceptTcpClient();
        using var stream = client.GetStream();
        using var reader = new StreamReader(stream);
        using var writer = new StreamWriter(stream) { NewLine = "\r\n", AutoFlush = true };
        var said = new StringBuilder();
        bool isMail = false;
        writer.WriteLine("220 songfeng.test");
        while (reader.ReadLine() is { } line)
        {
            said.AppendLine(line);
            if (isMail && line != ".")
                continue;
            isMail = line == "DATA";
            writer.WriteLine(isMail ? "354 go on" : line == "QUIT" ? "221 farewell" : "250 well");
        }
        return said.ToString();
    }
}
