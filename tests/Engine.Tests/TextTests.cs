/*
 * Checks the size, line breaks, markup and font reading of text, with one label in Open Sans at
 * size 20. The tests set properties and read sizes or the layout straight away without stepping
 * the app, so a change must take effect by the next read. Several set the label's Fit first:
 * Resize takes both sizes from the text, and Grow keeps the width and takes the height. Line
 * breaks are checked by grouping the glyphs by their Y.
 */
using System.Buffers.Binary;
using System.Numerics;

namespace Brimoth.Engine.Tests;

public sealed class TextTests : IDisposable
{
    private readonly TestApp _test = new();
    private readonly UILabel _label;

    public TextTests()
    {
        // The expected numbers in the tests rest on the widths and line height of this font.
        _test.UseFont();
        _label = _test.Root.AddChild("Label").Add<UILabel>();
        _label.FontSize = 20;
    }

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Sizes_are_right_at_once()
    {
        _label.Fit = TextFit.Resize;
        _label.Text = "Glowmoss";
        var (width, height) = (_label.Width, _label.Height);
        Assert.InRange(width, 80, 110);
        Assert.InRange(height, 26, 29);
        _label.Text = "Glowmoss\nGlowmoss";
        Assert.Equal(width, _label.Width);
        // Sizes are whole units, so two lines may be one unit less than twice the rounded height
        // of one. The same goes for the doubled font size below.
        Assert.InRange(_label.Height, (2 * height) - 1, 2 * height);
        _label.FontSize = 40;
        Assert.InRange(_label.Width, (2 * width) - 2, 2 * width);

        // A chat line: as high as its text needs at this width.
        _label.FontSize = 20;
        _label.Fit = TextFit.Grow;
        // Room for one word and no more, so the three words need three lines of 27 to 28 units.
        _label.Width = width + 5;
        _label.Text = "Glowmoss Glowmoss Glowmoss";
        Assert.InRange(_label.Height, 3 * 27, 3 * 28);
    }

    [Theory]
    [InlineData("Short", 200, 30, 20)]
    [InlineData("Much longer than its place", 130, 24, 10)]
    [InlineData("Much longer than its place", 130, 60, 20)]
    [InlineData("1234567890123456789012345678901234567890", 130, 60, 15)]
    public void A_text_shrinks_only_as_far_as_it_must(string text, int width, int height, float size)
    {
        (_label.Width, _label.Height, _label.Text) = (width, height, text);
        Assert.True(_label.TextSize.X <= width, $"{_label.TextSize}");
        // At size 20 a line is about 27 high. A height of 60 takes two such lines, or three near
        // size 15, which the 40 digits need. A height of 24 takes no second line even at size 10,
        // so there the width decides.
        Assert.Equal(size, _label.Layout.FontSize, tolerance: 1.2f);
    }

    /// <summary>Digits are equally wide, and the label has room for four.</summary>
    [Theory]
    [InlineData("11 22 33", new[] { 2, 2, 2 })]
    [InlineData("1 22 333", new[] { 3, 3 })]
    [InlineData("1 2222222222", new[] { 1, 4, 4, 2 })]
    [InlineData("1111   \n22\n", new[] { 4, 2 })]
    public void Lines_break_at_blanks_and_inside_words_that_fit_no_line(string text, int[] digitsPerLine)
    {
        (_label.Fit, _label.Width, _label.Text) = (TextFit.Grow, 48, text);

        // Blanks leave no glyph, so "1 22" counts as 3. A word too long for any line starts on a
        // new one and is cut there: 1, then 4, 4 and 2. Blanks at the end of a line do not push it
        // over.
        Assert.Equal(digitsPerLine, _label.Layout.Glyphs.ToArray().CountBy(glyph => glyph.Y).Select(line => line.Value));
    }

    /// <summary>As above, with room for ten.</summary>
    [Theory]
    [InlineData("1111 22222 3", new[] { 4, 6 })]
    [InlineData("1111. a22 333", new[] { 4, 5 })]
    [InlineData("1111, 222 3333", new[] { 4, 7 })]
    [InlineData("1111 22 3333", new[] { 6, 4 })]
    [InlineData("1111 (a2 3333)", new[] { 4, 5 })]
    [InlineData("1111 (a2) 3333", new[] { 5, 4 })]
    [InlineData("1. a22 33 44444", new[] { 5, 5 })]
    [InlineData("11 222 333. a2.", new[] { 8, 1 })]
    [InlineData("111 22 33 aaa", new[] { 5, 2 })]
    [InlineData("111 22 33 x44", new[] { 5, 4 })]
    [InlineData("11 22 33 44 55 66 77 88 99", new[] { 6, 6, 6 })]
    [InlineData("11 22 33 44 55 66 77 88 99\n1", new[] { 6, 6, 6, 1 })]
    public void A_paragraph_has_even_lines_ends_with_no_lonely_word_and_breaks_behind_a_sentence(string text, int[] digitsPerLine)
    {
        (_label.Fit, _label.Width, _label.Text) = (TextFit.Grow, 120, text);

        // Filling each line would put 8, 8 and 2 digits of the nine pairs on three lines; even
        // lines have 6 each. In "1111 22222 3" the 3 would stand alone, so 22222 moves down to it.
        var lines = _label.Layout.Glyphs.ToArray().GroupBy(glyph => glyph.Y);
        // Texts must begin with 1: its glyph number is the base for the digits 1 to 9, which
        // follow one another in this font. Letters and marks fall outside the range and are not
        // counted, nor would a 0 be.
        var digit = _label.Layout.Glyphs[0].Glyph;
        Assert.Equal(digitsPerLine, lines.Select(line => line.Count(glyph => glyph.Glyph >= digit && glyph.Glyph < digit + 9)));
    }

    [Theory]
    [InlineData("가가가가 가가가가", true)]
    [InlineData("かかかかかかかかか", false)]
    public void Korean_words_stay_whole_and_Japanese_lines_break_anywhere(string text, bool isWhole)
    {
        _label.Fit = TextFit.Resize;
        _label.Text = text[..4];
        var word = _label.Width;
        _label.Fit = TextFit.Grow;
        // One and a half words is room for six characters. Korean words of four must wrap whole,
        // so no line is wider than one word, while the Japanese text fills its line past that.
        _label.Width = word * 3 / 2;
        _label.Text = text;
        Assert.Equal(isWhole, _label.TextSize.X <= word + 1);
    }

    [Fact]
    public void Markup_colours_links_and_can_be_escaped_or_off()
    {
        _label.Fit = TextFit.Resize;
        // With this pivot the label reaches right and down from its node, so the points tested
        // below, at y = -10, lie inside the first line.
        _label.Pivot = Pivot.TopLeft;
        _label.Text = "ab";
        var plain = _label.Width;
        _label.Text = "a[FF0000]b[-]";
        Assert.Equal(plain, _label.Width);
        // Escaped text must be as wide as the same characters with markup off, which shows that no
        // tag was taken out and no escape sign is left.
        _label.Text = UILabel.Escape("[FF0000]");
        var written = _label.Width;
        _label.Markup = false;
        _label.Text = "[FF0000]";
        Assert.Equal(written, _label.Width);

        _label.Markup = true;
        _label.Text = "ab [url=shop]here[/url]";
        // LinkAt takes a point in world space. This one is 5 units from the right end, inside
        // "here"; the other is 5 from the left, inside "ab".
        var shop = _label.Node.ToWorld(new Vector3(_label.Width - 5, -10, 0));
        Assert.Equal("shop", _label.LinkAt(shop));
        Assert.Null(_label.LinkAt(_label.Node.ToWorld(new Vector3(5, -10, 0))));
    }

    [Fact]
    public void A_face_is_cut_out_of_a_collection_by_its_name()
    {
        // Two faces that share one file, as collections do: the second entry has its own table list.
        var font = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "OpenSans-SemiBold.ttf"));
        // The header takes 20 bytes: tag, version, count and two offsets of 4 bytes each. Both
        // offsets are 20, so both faces lead to the one table list.
        var collection = new byte[20 + font.Length];
        "ttcf"u8.CopyTo(collection);
        BinaryPrimitives.WriteInt32BigEndian(collection.AsSpan(4), 0x10000);
        BinaryPrimitives.WriteInt32BigEndian(collection.AsSpan(8), 2);
        BinaryPrimitives.WriteInt32BigEndian(collection.AsSpan(12), 20);
        BinaryPrimitives.WriteInt32BigEndian(collection.AsSpan(16), 20);
        font.CopyTo(collection, 20);
        for (var i = 0; i < BinaryPrimitives.ReadUInt16BigEndian(font.AsSpan(4)); i++)
        {
            // The table list has a head of 12 bytes, then records of 16 with the table's offset at
            // byte 8. Offsets count from the start of the file, so each must grow by the 20 bytes
            // put in front: 300 becomes 320.
            var offset = collection.AsSpan(20 + 12 + (i * 16) + 8);
            BinaryPrimitives.WriteInt32BigEndian(offset, BinaryPrimitives.ReadInt32BigEndian(offset) + 20);
        }

        var faces = FontNames.Read(collection);
        Assert.Equal(2, faces.Count);
        Assert.Equal("Open Sans SemiBold", faces[1].Name);
        var second = new FontFace(collection, faces[1].Offset);
        var whole = new FontFace(font);
        Assert.Equal(whole.Advance(whole.Glyph('W')), second.Advance(second.Glyph('W')));
    }
}
