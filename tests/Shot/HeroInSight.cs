using System.Numerics;
using SkiaSharp;

namespace Brimoth.Shot;

/// <summary>
/// Measures how much of the hero is seen in a fight. Each moment is drawn twice, with the hero in white and in black: where the two
/// differ, he is seen. Alone on the field he would be seen whole.
/// </summary>
internal sealed class HeroInSight(Camera camera, HeadlessGame game)
{
    private const int MomentsPerSecond = 2;

    /// <summary>A moment counts as covered when less than this share of him is seen.</summary>
    private const float Enough = 0.8f;

    private const int KeptMoments = 20;

    private const uint White = 0xFFFFFFFF;
    private const uint Black = 0xFF000000;

    /// <summary>A white that nothing else has, by which his quads are found in the draw list.</summary>
    private static readonly Color Marker = new(1, 254 / 255f, 1);

    private readonly FightFilm _film = new(camera, game);

    /// <summary>The moments in which least of him was seen, the worst first.</summary>
    public List<(float Seen, SKImage Picture)> Worst { get; } = [];

    /// <summary>The shares of time in which his head, and all of him, is covered.</summary>
    public (float Head, float Whole) Measure(float seconds)
    {
        var (moments, head, whole) = (0, 0, 0);
        for (var i = 0; i < seconds * MomentsPerSecond; i++)
        {
            game.Step((TestGame.UsualFramesPerSecond / MomentsPerSecond) - 1);
            if (game.Battle?.User?.Look.GetBelow<Rig>() is not { } body || PopupManager.Instance.CheckOpenPopup())
            {
                continue;
            }

            var tint = body.Color;
            body.Color = Marker;
            game.Step();
            if (SeenShares(game.App.DrawList) is { } seen)
            {
                moments++;
                head += seen.Head < Enough ? 1 : 0;
                whole += seen.Whole < Enough ? 1 : 0;
                Keep(Math.Min(seen.Head, seen.Whole));
            }

            body.Color = body.Color == Marker ? tint : body.Color;
        }

        return ((float)head / moments, (float)whole / moments);
    }

    private void Keep(float seen)
    {
        if (seen < Enough && (Worst.Count < KeptMoments || seen < Worst[^1].Seen))
        {
            Worst.Add((seen, _film.TakeAround()));
            Worst.Sort(static (a, b) => a.Seen.CompareTo(b.Seen));
            if (Worst.Count > KeptMoments)
            {
                Worst[^1].Picture.Dispose();
                Worst.RemoveAt(KeptMoments);
            }
        }
    }

    private (float Head, float Whole)? SeenShares(DrawList list)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var vertex in list.Vertices)
        {
            if (vertex.Color == Marker.Pack())
            {
                (min, max) = (Vector2.Min(min, vertex.Position), Vector2.Max(max, vertex.Position));
            }
        }

        if (min.X > max.X)
        {
            return null;
        }

        var place = new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        var seen = Difference(list, place, isAlone: false);
        var all = Difference(list, place, isAlone: true);

        // Heroes have large heads.
        var neck = (int)(place.Y + (place.Height / 2));
        return (Share(seen, all, neck), Share(seen, all, seen.Length));
    }

    private static float Share(long[] seen, long[] all, int until) => (float)seen.Take(until).Sum() / all.Take(until).Sum();

    /// <summary>What the hero's colour changes on the picture, row by row.</summary>
    private long[] Difference(DrawList list, Rect place, bool isAlone)
    {
        using var white = camera.Take(Recolour(list, place, isAlone, White));
        using var black = camera.Take(Recolour(list, place, isAlone, Black));
        var a = white.PeekPixels().GetPixelSpan<uint>();
        var b = black.PeekPixels().GetPixelSpan<uint>();
        var rows = new long[white.Height];
        for (var i = 0; i < a.Length; i++)
        {
            rows[i / white.Width] += Green(a[i]) - Green(b[i]);
        }

        return rows;

        static int Green(uint pixel) => (int)(pixel >> 8 & 255);
    }

    /// <summary>A copy in which the marked quads have that colour, cut to their place.</summary>
    private static DrawList Recolour(DrawList list, Rect place, bool isAlone, uint color)
    {
        var copy = new DrawList();
        foreach (var batch in list.Batches)
        {
            for (var quad = batch.FirstQuad; quad < batch.FirstQuad + batch.QuadCount; quad++)
            {
                var vertices = list.Vertices.Slice(quad * 4, 4);
                var isHero = vertices[0].Color == Marker.Pack();
                if (isAlone && !isHero)
                {
                    continue;
                }

                var target = copy.Add(batch.Texture, 1, batch.Blend, place);
                for (var i = 0; i < target.Length; i++)
                {
                    target[i] = isHero ? vertices[i] with { Color = color } : vertices[i];
                }
            }
        }

        return copy;
    }
}
