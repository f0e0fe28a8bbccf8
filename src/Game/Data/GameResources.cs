namespace Brimoth;

/// <summary>Templates find what they name where code finds it.</summary>
public sealed class GameResources : IResources
{
    public T? Find<T>(string folder, string name) where T : class => ResManager.Get<T>(folder, name);
}
