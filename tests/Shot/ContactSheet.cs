/*
 * Lays pictures out in rows of five on one image, either as plain film frames or as screens with
 * captions. Both methods work out the size of the sheet from the number of pictures, then place
 * each by its index: the remainder gives the column, the quotient the row. The caller owns the
 * returned snapshot, and the pictures passed in are not disposed of.
 */
using SkiaSharp;

namespace Brimoth.Shot;

/// <summary>Pictures of screens at half their size, each under its name.</summary>
internal static class ContactSheet
{
    /// <summary>
    /// Two full rows, which is ten pictures. Draw doesn't enforce it and would add further rows.
    /// </summary>
    public const int Capacity = 2 * Columns;

    private const int Columns = 5;
    private const int FilmColumns = 5;
    private const int FilmGap = 4;
    private const int FilmWidth = 360;
    private const int Width = (int)Projection.Width / 2;
    private const int Height = (int)Projection.Height / 2;
    private const int Gap = 8;
    private const int Caption = 28;
    private const int CaptionFontSize = 17;

    /// <summary>Equal pictures without captions, to be read row by row.</summary>
    public static SKImage DrawFilm(IReadOnlyList<SKImage> frames)
    {
        // The first frame sets the shape for all, and an empty list fails here. A frame of 480 by
        // 420 becomes 360 by 315.
        var (width, height) = (FilmWidth, FilmWidth * frames[0].Height / frames[0].Width);
        // Rounds up, so that a last row that isn't full still gets its place: 11 frames need (11 +
        // 4) / 5 = 3 rows.
        var rows = (frames.Count + FilmColumns - 1) / FilmColumns;
        // There are gaps only between frames, so the last one is taken off: 5 * 364 - 4 = 1816
        // wide.
        using var surface = SKSurface.Create(new SKImageInfo((FilmColumns * (width + FilmGap)) - FilmGap, (rows * (height + FilmGap)) - FilmGap));
        foreach (var (i, frame) in frames.Index())
        {
            var place = SKRect.Create(i % FilmColumns * (width + FilmGap), i / FilmColumns * (height + FilmGap), width, height);
            surface.Canvas.DrawImage(frame, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }

        return surface.Snapshot();
    }

    public static SKImage Draw(IReadOnlyList<(string Name, SKImage Picture)> shots)
    {
        // Fewer than five pictures make a narrower sheet; seven make five columns and two rows.
        var (columns, rows) = (Math.Min(Columns, shots.Count), (shots.Count + Columns - 1) / Columns);
        using var surface = SKSurface.Create(new SKImageInfo((columns * (Width + Gap)) - Gap, rows * (Caption + Height)));
        using var builtIn = Bundle.Open(Path.Combine(BuiltContent.Folder, "builtin.zip"));
        // The captions use the font from the built content, so they don't depend on the fonts of
        // the machine.
        using var face = SKTypeface.FromData(SKData.CreateCopy(builtIn.Load<Font>("Default_Dynamic")!.Files[0]));
        using var font = new SKFont(face, CaptionFontSize);
        using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        surface.Canvas.Clear(SKColors.White);
        foreach (var (index, (name, picture)) in shots.Index())
        {
            // The y is the top of the picture, below its caption. The text's baseline lies one gap
            // above that.
            var (x, y) = (index % Columns * (Width + Gap), (index / Columns * (Caption + Height)) + Caption);
            surface.Canvas.DrawText(name, x, y - Gap, SKTextAlign.Left, font, ink);
            surface.Canvas.DrawImage(picture, SKRect.Create(x, y, Width, Height), new SKSamplingOptions(SKFilterMode.Linear));
        }

        return surface.Snapshot();
    }
}
