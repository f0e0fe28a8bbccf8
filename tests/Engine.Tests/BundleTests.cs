/*
 * Writes small asset files into a temporary folder, opens it as a Bundle and checks what comes
 * out. One test follows a trimmed picture from its place file to the corners of its quad. The
 * other loads one asset of each of several kinds, once from a folder and once from a zip of the
 * same content, so both sources must behave alike.
 */
using System.IO.Compression;

namespace Brimoth.Engine.Tests;

public sealed class BundleTests : IDisposable
{
    private readonly TestApp _test = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("brimoth-bundle").FullName;

    public void Dispose()
    {
        _test.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void A_picture_whose_edges_were_cut_off_is_drawn_where_it_belongs()
    {
        File.WriteAllBytes(Path.Combine(_folder, "Hill.png"), Images.EncodePng(2, 1, new byte[8]));
        // The whole picture is 10 × 8, and the stored 2 × 1 pixels begin 4 from its left and 6
        // from its top.
        File.WriteAllText(Path.Combine(_folder, "Hill-place.txt"), "10 8 4 6");
        using var bundle = Bundle.Open(_folder);
        var widget = _test.App.Root.AddChild("Hill").Add<UITexture>();
        widget.Texture = bundle.Load<Texture>("Hill");
        widget.MakeNatural();
        var quads = new Quads();
        widget.Build(quads);
        Assert.Equal((10, 8), (widget.Width, widget.Height));
        // Around the centre the whole picture spans x from -5 to 5 and y from 4 down to -4. The
        // stored part therefore begins at -5 + 4 = -1 and 4 - 6 = -2, and ends at 1 and -3.
        Assert.Equal([new(-1, -2), new(1, -2), new(-1, -3), new(1, -3)], quads.Vertices.ToArray().Select(v => v.Position));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Assets_are_found_by_name_alone_and_by_kind(bool zipped)
    {
        var content = Directory.CreateDirectory(Path.Combine(_folder, "content")).FullName;
        Write("a/Table.xml", "<Rows/>"u8.ToArray());
        Write("b/c/Popup.node", "<Panel/>"u8.ToArray());
        Write("Open.clip", """{"seconds":0.5}"""u8.ToArray());
        Write("Fire.fx", """{"atlas":"Fx/Fx"}"""u8.ToArray());
        Write("Half.png", Images.EncodePng(2, 1, [128, 0, 0, 128, 0, 255, 0, 255]));
        // 100 bytes of samples at 200 bytes a second make the half second expected below. The
        // overall size in the header is filled with underscores, so the length can't depend on it.
        Write("Ding.wav", [.. "RIFF____WAVEfmt "u8, 16, 0, 0, 0, 1, 0, 1, 0, 100, 0, 0, 0, 200, 0, 0, 0, 2, 0, 16, 0,
            .. "data"u8, 100, 0, 0, 0, .. new byte[100]]);
        Write("Bad.clip", "{"u8.ToArray());
        var path = content;
        if (zipped)
        {
            path = Path.Combine(_folder, "prefab.zip");
            // The archive lies beside the content folder, not in it, so that it doesn't pack
            // itself.
            ZipFile.CreateFromDirectory(content, path);
        }

        using var bundle = Bundle.Open(path);
        Assert.Equal("<Rows/>", bundle.Load<TextAsset>("Table")!.ReadText());
        Assert.NotNull(bundle.Load<Node>("Popup")!.Get<UIPanel>());
        // Repeated loads share one object, whether or not the kind is given.
        Assert.Same(bundle.Load<Node>("Popup"), bundle.Load("Popup"));
        Assert.Equal(0.5f, bundle.Load<ClipFile>("Open")!.Seconds);
        Assert.Equal("Fire", bundle.Load<EffectFile>("Fire")!.Name);
        Assert.Equal(0.5f, bundle.Load<Sound>("Ding")!.Seconds);
        var picture = bundle.Load<Texture>("Half")!;
        Assert.Equal((2, 1), (picture.Width, picture.Height));
        Assert.Equal([128, 0, 0, 128, 0, 255, 0, 255], picture.ReadPixels());

        // The name exists, but as another kind. That gives null without a log line, as the single
        // line checked below is about Bad.clip.
        Assert.Null(bundle.Load<Node>("Open"));
        Assert.Null(bundle.Load<ClipFile>("Bad"));
        Assert.Contains("Bad.clip can't be read", Assert.Single(_test.Log.Lines), StringComparison.Ordinal);
        // The clip that can't be read is left out instead of ending the whole list.
        Assert.Single(bundle.LoadAll<ClipFile>());

        void Write(string name, byte[] bytes)
        {
            var file = Path.Combine(content, name);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, bytes);
        }
    }
}
