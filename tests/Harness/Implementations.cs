namespace Brimoth.Harness;

/// <summary>Finds classes by reflection, so that nobody has to list them.</summary>
public static class Implementations
{
    /// <summary>One instance of each class that implements the interface in its own assembly, in the order of their names.</summary>
    public static IEnumerable<T> Of<T>() => typeof(T).Assembly.GetTypes()
        .Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(T)))
        .OrderBy(type => type.Name, StringComparer.Ordinal)
        .Select(type => (T)Activator.CreateInstance(type)!);
}
