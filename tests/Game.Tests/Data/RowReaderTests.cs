/*
 * Tests RowReader, which walks the Row elements of an XML table and turns their attributes into
 * typed values. Read must be called to reach a row before its cells are asked for, and it returns
 * false after the last one. Faults in a document and in a cell both come out as TableException;
 * for a cell it names the table, the row counted from 1 and the column. The tests build their
 * documents as strings, except one that reads a long document from a stream.
 */
using System.Text;

namespace Brimoth.Game.Tests;

public sealed class RowReaderTests
{
    /// <summary>A cell as it stands, how it is read, and what comes out; "!" for a fault that names the column.</summary>
    [Theory]
    [InlineData("a=' 12 '", "int", "12")]
    [InlineData("a='-7'", "int", "-7")]
    [InlineData("", "int", "0")]
    [InlineData("a=''", "int", "!")]
    [InlineData("a='1,000'", "int", "!")]
    [InlineData("a='12abc'", "int", "!")]
    [InlineData("a='2147483648'", "int", "!")]
    [InlineData("a='9000000000'", "long", "9000000000")]
    [InlineData("", "double", "1")]
    [InlineData("a=' 1.5 '", "double", "1.5")]
    [InlineData("a='3e-2'", "double", "0.03")]
    [InlineData("a='-INF'", "double", "-Infinity")]
    [InlineData("a='Infinity'", "double", "!")]
    [InlineData("a=''", "double", "!")]
    [InlineData("a='1,,2,'", "texts", "1|2")]
    [InlineData("a='1, 2'", "texts", "1| 2")]
    [InlineData("a='2.5,3.5,7'", "ints", "2|4|7")]
    [InlineData("a='1,x'", "ints", "!")]
    [InlineData("a='3000000000'", "ints", "!")]
    [InlineData("a='0.1,2'", "floats", "0.1|2")]
    [InlineData("a='255,128,0'", "color", "1 0.5019608 0")]
    [InlineData("a=''", "color", "1 1 1")]
    [InlineData("a='1,2'", "color", "!")]
    [InlineData("a='2024-01-05 09:30'", "date", "2024-01-05 09:30")]
    [InlineData("a='2024-1-5 09:30'", "date", "0001-01-01 00:00")]
    [InlineData("a='2024-01-05T09:30'", "date", "0001-01-01 00:00")]
    [InlineData("a='9:30'", "hour", "0:0")]
    [InlineData("a='09:30'", "hour", "9:30")]
    [InlineData("a='&lt;b&gt; &#10;&#x20AC;&amp;'", "text", "<b> \n€&")]
    [InlineData("a='x\r\n\ty'", "text", "x  y")]
    public void A_cell_is_read_or_its_fault_is_named(string cells, string form, string expected)
    {
        // The first row lacks column a, so the reader meets it only in the second, and a fault
        // there must report row 2.
        using var r = new RowReader("Sample", $"<Root><Row b='1'/><Row {cells}/></Root>");
        Assert.True(r.Read() && r.Read());
        // An absent cell and an empty one differ: without a, Int gives 0 and Double 1, while a=''
        // is a fault for both. Ints rounds halves to the even number, so 2.5 gives 2 and 3.5 gives
        // 4. Color divides by 255, so 128 gives 0.5019608. Date and Hour return the fallback
        // passed in when the form doesn't match exactly, so "9:30" gives 0:0 but "09:30" is read.
        string Read() => form switch
        {
            "int" => $"{r.Int("a")}",
            "long" => $"{r.Long("a")}",
            "double" => $"{r.Double("a")}",
            "texts" => string.Join('|', r.Texts("a")),
            "ints" => string.Join('|', r.Ints("a")),
            "floats" => string.Join('|', r.Floats("a")),
            "color" => r.Color("a") is var c ? $"{c.R} {c.G} {c.B}" : "",
            "date" => $"{r.Date("a", DateTime.MinValue):yyyy-MM-dd HH:mm}",
            "hour" => r.Hour("a", DateHour.MinValue) is var h ? $"{h.Hour}:{h.Minute}" : "",
            _ => r.Text("a"),
        };
        if (expected == "!")
        {
            // The local Read is handed over uncalled, so that it throws inside Assert.Throws.
            var fault = Assert.Throws<TableException>(Read);
            Assert.Equal(("Sample", 2, "a"), (fault.Table, fault.Row, fault.Column));
        }
        else
        {
            Assert.Equal(expected, Read());
        }
    }

    [Fact]
    public void Columns_may_move_come_and_go()
    {
        // Row 3 swaps the columns, row 4 has no a and so reads 0, and row 5 returns to the first
        // layout. Positions learned from one row can't be relied on in the next. The absent column
        // c reads as empty text, hence "z3".
        string[] rows = ["a='1' b='x'", "a='2' b='y'", "b='z' a='3'", "b='only'", "a='5' b='v'", "a='6' b='w'"];
        using var r = new RowReader("Sample", $"<Root>{string.Concat(rows.Select(row => $"<Row {row}/>"))}</Root>");
        var read = new List<string>();
        while (r.Read())
        {
            // The third row is asked in another order, and for one column more.
            read.Add(r.Row == 3 ? $"{r.Text("c")}{r.Text("b")}{r.Int("a")}" : $"{r.Int("a")}{r.Text("b")}");
        }

        Assert.Equal(["1x", "2y", "z3", "0only", "5v", "6w"], read);
    }

    [Fact]
    public void Long_cells_are_read_whole()
    {
        // Each emoji takes two UTF-16 units, so the name has 1 + 600 characters. The leading x
        // puts every pair at an odd offset, where a buffer of even length would cut one in half.
        var name = $"x{string.Concat(Enumerable.Repeat("🐞", 300))}";
        var numbers = Enumerable.Range(1, 1000);
        using var r = new RowReader("Sample", $"<Root><Row a='{name}' b='{string.Join(',', numbers)}'/></Root>");
        r.Read();

        Assert.Equal(name, r.Name("a"));
        Assert.Equal(numbers, r.Ints("b"));
    }

    [Theory]
    [InlineData("f='A/' p='x,y'", "A/x A/y")]
    [InlineData("f='A/,B/' p='x,y'", "A/x B/y")]
    [InlineData("", "")]
    public void Assets_share_one_folder_or_have_their_own(string cells, string paths)
    {
        // A single folder serves all the names in p, while two folders are matched to two names by
        // position. With both columns absent the list is empty.
        using var r = new RowReader("Sample", $"<Root><Row {cells}/></Root>");
        r.Read();

        Assert.Equal(paths, string.Join(' ', r.Textures("f", "p").Select(texture => texture._folder + texture._texture)));
    }

    [Theory]
    [InlineData("<Root><Row a='&nothing;'/></Root>")]
    [InlineData("<Root><Row a='1'/><Row a='2'/>")]
    [InlineData("<Root><Row a='1'/><Row a='2")]
    [InlineData("<Root><Row a='1' a='2'/></Root>")]
    [InlineData("<Root><Row a='<'/></Root>")]
    [InlineData("<Root><Row a=1/></Root>")]
    [InlineData("<Root><Row><Cell/></Line></Root>")]
    [InlineData("<Root/><Root/>")]
    [InlineData("<Table/>")]
    [InlineData("")]
    [InlineData("<!DOCTYPE x [<!ENTITY y 'z'>]><Root/>")]
    public void Broken_documents_are_refused(string document)
    {
        // Construction and reading both happen inside the lambda, because a fault may show at once
        // or only after good rows, as when </Root> is missing behind two of them. The empty loop
        // just drives the reader to the end.
        var fault = Assert.Throws<TableException>(() =>
        {
            using var r = new RowReader("Sample", document);
            while (r.Read())
            {
            }
        });
        Assert.Equal("Sample", fault.Table);
    }

    [Fact]
    public void Prologues_content_and_long_documents_are_read()
    {
        // A bare ">" is legal in an attribute's value, so it must not end the tag. The child
        // element and its text have to be passed over to reach the next row.
        var rows = string.Concat(Enumerable.Range(0, 20000).Select(i => $"<Row id=\"{i}\"><More x='>'>text</More></Row>\n"));
        var bytes = Encoding.UTF8.GetBytes($"\uFEFF<?xml version=\"1.0\" encoding=\"utf-8\"?>\n<!-- made -->\n<Root v='1'>{rows}</Root>\n");
        // Unlike the other tests this one reads bytes, so the byte order mark in front has to be
        // accepted as well.
        using var r = new RowReader("Sample", new BufferedStream(new MemoryStream(bytes)));
        var sum = 0L;
        while (r.Read())
        {
            sum += r.Int("id");
        }

        // The ids run from 0 to 19,999 and add up to 199,990,000. A row with another id than 0
        // that is lost or read twice changes the sum.
        Assert.Equal(20000L * 19999 / 2, sum);
    }

    [Theory]
    [InlineData("t='1,2' c='0,0' v='0.5,1'", "1 0 0.5,2 0 1", "1 0 0.5,2 0 1")]
    [InlineData("c='0' v='1'", "", "")]
    [InlineData("t='1,2' c='0,0' v='1'", "!", "")]
    [InlineData("t='1' c='0,3' v='1,2'", "1 0 1", "")]
    public void Bonus_columns_of_unequal_length_are_a_fault_or_ignored(string cells, string strict, string lenient)
    {
        using var r = new RowReader("Sample", $"<Root><Row {cells}/></Root>");
        r.Read();
        static string Show(List<ContentsFunctionData> list) => string.Join(',', list.Select(e => $"{e._designId} {e._condition} {e._value}"));
        // Bonuses goes by the length of t: two types with one value throw, while one type with two
        // conditions and two values gives one entry and drops the surplus. BonusesIfEqual gives an
        // empty list for both. Without t both lists are empty.
        if (strict == "!")
        {
            Assert.Throws<TableException>(() => r.Bonuses("t", "c", "v"));
        }
        else
        {
            Assert.Equal(strict, Show(r.Bonuses("t", "c", "v")));
        }

        Assert.Equal(lenient, Show(r.BonusesIfEqual("t", "c", "v")));
    }
}
