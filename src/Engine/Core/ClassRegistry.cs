using System.Reflection;

namespace Brimoth.Engine;

/// <summary>Classes by their plain name, for data that names a class: templates, popups, tables, calls.</summary>
public static class ClassRegistry
{
    private static readonly Lock Sync = new();
    private static Dictionary<string, Type[]>? _byName;

    /// <summary>The system's own assemblies are loaded all the time; to list the classes anew for each would cost a frame.</summary>
    static ClassRegistry() => AppDomain.CurrentDomain.AssemblyLoad += static (_, load) =>
    {
        if (MayHoldClasses(load.LoadedAssembly))
        {
            Volatile.Write(ref _byName, null);
        }
    };

    /// <summary>The concrete class of that name that is a <typeparamref name="T"/>; null when there is none.</summary>
    public static Type? Find<T>(string name) => Find(name, typeof(T));

    public static Type? Find(string name, Type kind)
    {
        foreach (var type in All.GetValueOrDefault(name, []))
        {
            if (type.IsAssignableTo(kind))
            {
                return type;
            }
        }

        return null;
    }

    private static Dictionary<string, Type[]> All
    {
        get
        {
            if (Volatile.Read(ref _byName) is { } known)
            {
                return known;
            }

            lock (Sync)
            {
                var types = AppDomain.CurrentDomain.GetAssemblies()
                    .Where(MayHoldClasses)
                    .SelectMany(TypesOf)
                    .Where(t => t is { IsAbstract: false, IsClass: true, IsGenericTypeDefinition: false })
                    .GroupBy(t => t.Name)
                    .ToDictionary(g => g.Key, g => g.ToArray());
                Volatile.Write(ref _byName, types);
                return types;
            }
        }
    }

    private static bool MayHoldClasses(Assembly assembly)
    {
        var engine = typeof(ClassRegistry).Assembly;
        return assembly == engine
            || (!assembly.IsDynamic && Array.Exists(assembly.GetReferencedAssemblies(), r => r.Name == engine.GetName().Name));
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
