using System.Numerics;
using SkiaSharp;

namespace Songfeng.ContentBuilder.Sound;

/// <summary>Shows a recording to the eye: above, which tones are heard when; below, how loud each side is.</summary>
static class SoundPicture
{
    const int Width = 1800, Tones = 720, Wave = 90, Window = 8192;
    const double Lowest = 40, Octaves = 8.3;

    public static byte[] Draw(Recording recording)
    {
        using var bitmap = new SKBitmap(Width, Tones + 2 * Wave);
        Parallel.For(0, Width, x =>
        {
            int from = (int)((long)recording.Samples * x / Width), to = (int)((long)recording.Samples * (x + 1) / Width);
            var tones = Spectrum(recording, (from + to) / 2);
            for (int y = 0; y < Tones; y++)
            {
                double bin = Lowest * Math.Pow(2, Octaves * (Tones - 1 - y) / Tones) * Window / Filter.Rate;
                int at = (int)bin;
                double power = tones[at] + (tones[at + 1] - tones[at]) * (bin - at);
                float light = (float)Math.Clamp((20 * Math.Log10(power + 1e-9) + 88) / 70, 0, 1);
                bitmap.SetPixel(x, y, SKColor.FromHsl(40 - 40 * light, 70, 100 * (light < .5f ? light : .25f + light * .5f)));
            }
            Loud(recording.Left, x, from, to, Tones);
            Loud(recording.Right, x, from, to, Tones + Wave);
        });
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint { Color = new(0x60ffffff) };
        for (int second = 0; second < recording.Samples / Filter.Rate; second += recording.Samples > 20 * Filter.Rate ? 10 : 1)
            canvas.DrawRect((float)((double)second * Filter.Rate / recording.Samples * Width), 0, 1, Tones + 2 * Wave, paint);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();

        void Loud(float[] side, int x, int from, int to, int top)
        {
            float highest = 0;
            for (int i = from; i < to; i++)
                highest = Math.Max(highest, Math.Abs(side[i]));
            for (int y = 0; y < Wave; y++)
                bitmap.SetPixel(x, top + y, Wave - y <= highest * Wave ? SKColors.SteelBlue : SKColors.White);
        }
    }

    static double[] Spectrum(Recording recording, int middle)
    {
        var wave = new Complex[Window];
        for (int i = 0; i < Window; i++)
            if (middle + i - Window / 2 is >= 0 and var at && at < recording.Samples)
                wave[i] = (recording.Left[at] + recording.Right[at]) * (.5 - .5 * Math.Cos(2 * Math.PI * i / Window)) / Window * 2;
        Transform(wave);
        return [.. wave.Take(Window / 2 + 1).Select(w => w.Magnitude)];
    }

    static void Transform(Span<Complex> wave)
    {
        if (wave.Length == 1)
            return;
        int half = wave.Length / 2;
        var parts = new Complex[wave.Length];
        for (int i = 0; i < half; i++)
        {
            parts[i] = wave[2 * i];
            parts[half + i] = wave[2 * i + 1];
        }
        Transform(parts.AsSpan(0, half));
        Transform(parts.AsSpan(half));
        for (int i = 0; i < half; i++)
        {
            var turned = parts[half + i] * Complex.FromPolarCoordinates(1, -2 * Math.PI * i / wave.Length);
            wave[i] = parts[i] + turned;
            wave[half + i] = parts[i] - turned;
        }
    }
}
