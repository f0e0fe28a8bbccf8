/*
 * Sets up an engine with a temporary data folder and the built-in bundle, so that a measure can
 * add sprites and labels under Root and step frames by hand. The bundle supplies the font and the
 * atlas, and stays open as long as the app. Dispose must be called, or the folder stays on the
 * disk.
 */
using System.Numerics;
using Brimoth.Engine;

namespace Brimoth.Bench;

/// <summary>The engine alone: it draws, with the built-in pack, but has no scene and no server.</summary>
internal sealed class BareApp : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brimoth-bench").FullName;
    private readonly Bundle _content = Bundle.Open(Path.Combine(BuiltContent.Folder, "builtin.zip"));

    public BareApp()
    {
        App = new App(new AppOptions { DataFolder = _folder, Seed = 1 })
        {
            Draws = true,
            Resources = new BundleResources(_content),
            DefaultFont = _content.Load<Font>("Default_Bold"),
        };
        Root = App.Root.AddChild("UI Root");
        // Children can then be placed in design units, which this scale turns into world units.
        Root.Scale = new Vector3(1 / Projection.DesignPerWorld);
        Root.Add<UIPanel>();
    }

    public App App { get; }

    public Node Root { get; }

    public Atlas Atlas => _content.Load<Atlas>("Common")!;

    public void Step() => App.Step(1 / 60f);

    public void StepWithoutAllocation(string what)
    {
        // The counter covers this thread alone; what other threads allocate during the step is not
        // seen.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Step();
        if (GC.GetAllocatedBytesForCurrentThread() - before is not 0 and var bytes)
        {
            throw new InvalidOperationException($"A frame {what} allocates {bytes} bytes.");
        }
    }

    public UISprite AddSprite(Node parent, string image)
    {
        var sprite = parent.AddChild("Sprite").Add<UISprite>();
        (sprite.Atlas, sprite.Image) = (Atlas, image);
        // Comes after the atlas and image are set, since the natural size follows from them.
        sprite.MakeNatural();
        return sprite;
    }

    public static UILabel AddLabel(Node parent, string text)
    {
        var label = parent.AddChild("Label").Add<UILabel>();
        label.Fit = TextFit.Resize;
        label.Outline = Color.Black;
        label.Depth = 1;
        label.Text = text;
        return label;
    }

    public void Dispose()
    {
        // The app goes first, because it draws with what the bundle loaded and was given the
        // folder as its data folder.
        App.Dispose();
        _content.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
