namespace Brimoth.Engine;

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
