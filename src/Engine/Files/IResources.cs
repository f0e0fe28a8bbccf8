namespace Brimoth.Engine;

/// <summary>Where templates find what they name. The game sets its own lookup; tests may set a folder of files.</summary>
public interface IResources
{
    /// <summary>The folder ends with "/", such as "Common/Patch/".</summary>
    T? Find<T>(string folder, string name) where T : class;
}

/// <summary>Looks in all its bundles, whatever the folder: for tests and tools.</summary>
public sealed class BundleResources(params Bundle[] bundles) : IResources
{
    public T? Find<T>(string folder, string name) where T : class
    {
        foreach (var bundle in bundles)
        {
            if (bundle.Load<T>(name) is { } found)
            {
                return found;
            }
        }

        return null;
    }
}
