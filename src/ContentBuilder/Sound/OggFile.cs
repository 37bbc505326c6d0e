using OggVorbisEncoder;

namespace Songfeng.ContentBuilder.Sound;

/// <summary>Recordings as the game reads them.</summary>
static class OggFile
{
    /// <summary>The comment that tells what a file was made from.</summary>
    const string StampTag = "MADE_FROM";

    // Encoder and decoder lose this much of the beginning, and less than that of the end.
    const int Before = 1024, After = 4096;

    /// <summary>Comments stand near the beginning of a file, as plain text.</summary>
    public static bool IsMadeFrom(byte[] file, string stamp) =>
        file.AsSpan(0, Math.Min(file.Length, 1000)).IndexOf(System.Text.Encoding.UTF8.GetBytes($"{StampTag}={stamp}")) >= 0;

    public static byte[] Write(Recording recording, string stamp, float quality = .3f)
    {
        float[][] sides = recording.Left.AsSpan().SequenceEqual(recording.Right) ? [Whole(recording.Left)] : [Whole(recording.Left), Whole(recording.Right)];
        var file = new MemoryStream();
        var ogg = new OggStream(1);
        var info = VorbisInfo.InitVariableBitRate(sides.Length, Filter.Rate, quality);
        var comments = new Comments();
        comments.AddTag(AudioClip.LengthTag, $"{recording.Samples}");
        comments.AddTag(StampTag, stamp);
        ogg.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        ogg.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(comments));
        ogg.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        Flush(force: true);
        var state = ProcessingState.Create(info);
        for (int at = 0; !ogg.Finished; at += 1024)
        {
            if (sides[0].Length - at is > 0 and var left)
                state.WriteData(sides, Math.Min(left, 1024), at);
            else
                state.WriteEndOfStream();
            while (!ogg.Finished && state.PacketOut(out var packet))
            {
                ogg.PacketIn(packet);
                Flush(force: false);
            }
        }
        Flush(force: true);
        return file.ToArray();

        float[] Whole(float[] side) => recording.Loops ? [.. side[^Before..], .. side, .. side[..After]] : [.. new float[Before], .. side, .. new float[After]];

        void Flush(bool force)
        {
            while (ogg.PageOut(out var page, force))
            {
                file.Write(page.Header);
                file.Write(page.Body);
            }
        }
    }
}
