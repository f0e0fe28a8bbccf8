using System.Collections;
using System.Reflection;

namespace Brimoth.Engine;

/// <summary>
/// Copies a tree with its run-time state. References into the tree, those of handlers included, point at the copy;
/// references out of it stay. Collections are cloned. Delayed calls, routines and the pressed state are not copied.
/// </summary>
internal static class Copier
{
    private static readonly System.Collections.Concurrent.ConcurrentDictionary<Type, FieldInfo[]> RemappedFields = new();

    public static Node Copy(Node source)
    {
        // While a tree is copied, everything in it knows its twin.
        try
        {
            var copy = CopyStructure(source);
            CopyFields(source);
            return copy;
        }
        finally
        {
            ClearTwins(source);
        }
    }

    private static Node CopyStructure(Node source)
    {
        var copy = source.ShallowCopy();
        source.Twin = copy;
        var components = source.ComponentList;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            var twin = component.Class.Copier.Create();
            twin.Class = component.Class;
            component.Twin = twin;
            copy.Add(twin);
        }

        var children = source.ChildList;
        for (var i = 0; i < children.Count; i++)
        {
            copy.Attach(CopyStructure(children[i]));
        }

        return copy;
    }

    private static void CopyFields(Node source)
    {
        var components = source.ComponentList;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            component.Class.Copier.Fill(component, component.Twin!);
            component.Twin!.CopyEnabledFrom(component);
        }

        var children = source.ChildList;
        for (var i = 0; i < children.Count; i++)
        {
            CopyFields(children[i]);
        }
    }

    private static void ClearTwins(Node source)
    {
        source.Twin = null;
        var components = source.ComponentList;
        for (var i = 0; i < components.Count; i++)
        {
            components[i].Twin = null;
        }

        var children = source.ChildList;
        for (var i = 0; i < children.Count; i++)
        {
            ClearTwins(children[i]);
        }
    }

    // ---- Called by the IL generated for each class

    internal static Node? Twin(Node? node) => node?.Twin ?? node;

    internal static Component? Twin(Component? component) => component?.Twin ?? component;

    internal static object? Remap(object? value)
    {
        switch (value)
        {
            case null or string:
                return value;
            case ValueType:
                // A boxed copy already: pairs of a node and something, and the like.
                foreach (var field in FieldsToRemap(value.GetType()))
                {
                    field.SetValue(value, Remap(field.GetValue(value)));
                }

                return value;
            case Node node:
                return Twin(node);
            case Component component:
                return Twin(component);
            case Delegate handler:
                return Rebind(handler);
            case Array array:
                var copy = (Array)array.Clone();
                if (!array.GetType().GetElementType()!.IsPrimitive && array.Rank == 1)
                {
                    for (var i = 0; i < copy.Length; i++)
                    {
                        copy.SetValue(Remap(copy.GetValue(i)), i);
                    }
                }

                return copy;
            case IList list when value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(List<>):
                var newList = (IList)Activator.CreateInstance(type)!;
                for (var i = 0; i < list.Count; i++)
                {
                    newList.Add(Remap(list[i]));
                }

                return newList;
            case IEnumerable items when value.GetType() is { IsGenericType: true } type
                && (type.GetGenericTypeDefinition() == typeof(HashSet<>) || type.GetGenericTypeDefinition() == typeof(Queue<>)):
                var moved = items.Cast<object?>().Select(Remap).ToArray();
                var typed = Array.CreateInstance(type.GetGenericArguments()[0], moved.Length);
                moved.CopyTo(typed, 0);
                return Activator.CreateInstance(type, typed);
            case IDictionary dictionary when value.GetType().IsGenericType:
                var newMap = (IDictionary)Activator.CreateInstance(value.GetType())!;
                foreach (DictionaryEntry entry in dictionary)
                {
                    newMap.Add(Remap(entry.Key)!, Remap(entry.Value));
                }

                return newMap;
            default:
                return value;
        }
    }

    /// <summary>Fields of a value type that may point into the tree.</summary>
    internal static FieldInfo[] FieldsToRemap(Type type) => RemappedFields.GetOrAdd(type, static t => t.IsPrimitive || t.IsEnum ? [] :
    [
        .. t.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Where(f =>
            f.FieldType == typeof(Node) || f.FieldType.IsAssignableTo(typeof(Component))
            || f.FieldType.IsAssignableTo(typeof(Delegate))),
    ]);

    private static Delegate Rebind(Delegate handler)
    {
        if (handler.HasSingleTarget)
        {
            return One(handler);
        }

        Delegate? result = null;
        foreach (var one in handler.GetInvocationList())
        {
            result = Delegate.Combine(result, One(one));
        }

        return result!;

        static Delegate One(Delegate one) =>
            Remap(one.Target as Component ?? (object?)(one.Target as Node)) is { } moved && moved != one.Target
                ? Delegate.CreateDelegate(one.GetType(), moved, one.Method)
                : one;
    }
}
