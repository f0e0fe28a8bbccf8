using System.Numerics;

namespace Brimoth.Engine.Tests;

/// <summary>A headless game in a folder of its own, with files that a test writes for it.</summary>
public sealed class TestApp : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brimoth-test").FullName;

    public TestApp()
    {
        App = new App(new AppOptions { DataFolder = _folder, Seed = 1, Log = Log });
        Root = App.Root.AddChild("UI Root");
        Root.Scale = new Vector3(1 / Projection.DesignPerWorld);
    }

    public App App { get; }

    /// <summary>Where one unit is one design unit.</summary>
    public Node Root { get; }

    public TestLog Log { get; } = new();

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            App.Step(1 / 60f);
        }
    }

    /// <summary>Gives all labels Open Sans.</summary>
    public void UseFont() => App.DefaultFont = OpenSans;

    private static Font OpenSans { get; } =
        new("OpenSans", [File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "OpenSans-SemiBold.ttf"))]);

    /// <summary>Files by name, found by templates whatever folder they name.</summary>
    public void Write(string name, string text) => Write(name, System.Text.Encoding.UTF8.GetBytes(text));

    public void Write(string name, byte[] bytes)
    {
        var folder = Directory.CreateDirectory(Path.Combine(_folder, "content")).FullName;
        File.WriteAllBytes(Path.Combine(folder, name), bytes);
        App.Resources = new BundleResources(Bundle.Open(folder));
    }

    /// <summary>An atlas of two 10 × 10 pictures on one page: "box" with borders of 3, and "dot".</summary>
    public void WriteAtlas(string name)
    {
        var pixels = new byte[20 * 10 * 4];
        Array.Fill(pixels, (byte)255);
        Write($"{name}-0.png", Images.EncodePng(20, 10, pixels));
        Write($"{name}.atlas", """
            {"scale":1,"pages":[[20,10]],"sprites":{
              "box":[0,0,0,10,10,10,10,0,0,3,3,3,3,5,5],
              "dot":[0,10,0,10,10,10,10,0,0,0,0,0,0,5,5]}}
            """);
    }

    public Node Open(string template) => Root.AddChild(App.Resources!.Find<Node>("", template)!);

    public void Dispose()
    {
        App.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
