/*
 * Turns the moves, lines and curves that FontFace.Outline feeds it into one list of segments, with
 * curves cut into short lines. Each call goes on from the pen that the last one left, and a final
 * Close must end the last contour.
 */
using System.Numerics;

namespace Brimoth.Engine;

/// <summary>Flattens the contours of a glyph into line segments.</summary>
internal sealed class GlyphOutline
{
    private const float PixelsPerSegment = 3;

    private Vector2 _start;
    private Vector2 _pen;

    public List<(Vector2 From, Vector2 To)> Segments { get; } = [];

    public void MoveTo(Vector2 to)
    {
        Close();
        _start = _pen = to;
    }

    public void LineTo(Vector2 to)
    {
        // Segments of no length are dropped; GlyphPages.Dilate divides by the squared length.
        if (to != _pen)
        {
            Segments.Add((_pen, to));
            _pen = to;
        }
    }

    public void CurveTo(Vector2 control, Vector2 to)
    {
        // Kept apart because LineTo moves the pen at each step.
        var from = _pen;
        var steps = Steps(Vector2.Distance(from, control) + Vector2.Distance(control, to));
        for (var step = 1; step <= steps; step++)
        {
            LineTo(Quadratic(from, control, to, step / (float)steps));
        }
    }

    public void CurveTo(Vector2 first, Vector2 second, Vector2 to)
    {
        var from = _pen;
        var steps = Steps(Vector2.Distance(from, first) + Vector2.Distance(first, second) + Vector2.Distance(second, to));
        for (var step = 1; step <= steps; step++)
        {
            var t = step / (float)steps;
            LineTo(Vector2.Lerp(Quadratic(from, first, second, t), Quadratic(first, second, to, t), t));
        }
    }

    public void Close() => LineTo(_start);

    private static Vector2 Quadratic(Vector2 from, Vector2 control, Vector2 to, float t) =>
        Vector2.Lerp(Vector2.Lerp(from, control, t), Vector2.Lerp(control, to, t), t);

    /// <summary>
    /// Lengths come from the control points: 30 pixels give 10 steps, 60 are held at 16.
    /// </summary>
    private static int Steps(float length) => Math.Clamp((int)(length / PixelsPerSegment), 2, 16);
}
