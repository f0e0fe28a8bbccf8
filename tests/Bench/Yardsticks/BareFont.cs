/*
 * Lays out a text as one quad for each letter, moving right by the glyph's advance, and hands the
 * quads to a BareBatch.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Brimoth.Engine;

namespace Brimoth.Bench;

/// <summary>Letters by a table, one after another, as sprite fonts do it.</summary>
internal sealed class BareFont(Texture page)
{
    private readonly Dictionary<char, (Rect Source, Vector2 Offset, float Advance)> _glyphs =
        Enumerable.Range(32, 96).ToDictionary(c => (char)c, c => (new Rect(c * 8, 0, 12, 20), new Vector2(0, 2), 12.5f));

    public void Draw(BareBatch batch, string text, Vector2 position, bool outline)
    {
        var at = Vector2.Zero;
        foreach (var letter in text)
        {
            // Reads the entry in place, without copying it. The text may hold just the characters
            // 32 to 127: another gives a null reference, which throws when its offset is read.
            ref readonly var glyph = ref CollectionsMarshal.GetValueRefOrNullRef(_glyphs, letter);
            batch.Draw(page, position + at + glyph.Offset, glyph.Source, outline ? Color.Black : Color.White, 0, Vector2.Zero, Vector2.One);
            at.X += glyph.Advance;
        }
    }
}
