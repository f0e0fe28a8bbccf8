namespace Brimoth.Engine.Tests;

/// <summary>A headless game in a folder of its own.</summary>
public sealed class TestApp : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brimoth-test").FullName;

    public TestApp() => App = new App(new AppOptions { DataFolder = _folder, Seed = 1 });

    public App App { get; }

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            App.Step(1 / 60f);
        }
    }

    public void Dispose()
    {
        App.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
