using System.Reflection;

namespace Brimoth.Engine;

/// <summary>Classes by their plain name, for data that names a class: templates, popups, tables, calls.</summary>
public static class ClassRegistry
{
    /// <summary>Listed once, since it takes a frame: every program has loaded the assemblies of its classes before it reads such data.</summary>
    private static readonly Dictionary<string, Type[]> ByName = AppDomain.CurrentDomain.GetAssemblies()
        .Where(MayHoldClasses)
        .SelectMany(TypesOf)
        .Where(t => t is { IsAbstract: false, IsClass: true, IsGenericTypeDefinition: false })
        .GroupBy(t => t.Name)
        .ToDictionary(g => g.Key, g => g.ToArray());

    /// <summary>The concrete class of that name that is a <typeparamref name="T"/>; null when there is none.</summary>
    public static Type? Find<T>(string name) => Find(name, typeof(T));

    public static Type? Find(string name, Type kind)
    {
        foreach (var type in ByName.GetValueOrDefault(name, []))
        {
            if (type.IsAssignableTo(kind))
            {
                return type;
            }
        }

        return null;
    }

    private static bool MayHoldClasses(Assembly assembly)
    {
        var engine = typeof(ClassRegistry).Assembly;
        return assembly == engine || (!assembly.IsDynamic && assembly.GetReferencedAssemblies().Any(r => r.Name == engine.GetName().Name));
    }

    private static IEnumerable<Type> TypesOf(Assembly assembly)
    {
        try
        {
            return assembly.GetTypes();
        }
        catch (ReflectionTypeLoadException e)
        {
            return e.Types.OfType<Type>();
        }
    }
}
