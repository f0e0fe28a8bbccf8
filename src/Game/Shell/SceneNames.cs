namespace Brimoth;

/// <summary>The scenes as <see cref="SceneDirector"/> and the server name them.</summary>
public static class SceneNames
{
    public const string Title = "Title";
    public const string Login = "Login";
    public const string Loading = "Loading";
    public const string Intro = "Intro";
    public const string Main = "Main";

    /// <summary>The trial map.</summary>
    public const string World = "World";

    // The developer's.
    public const string Test = "Test";
    public const string Gallery = "gallery";
}
