/*
 * Copies a node tree in two passes over the source. CopyStructure creates all nodes and components
 * and notes on each source object its Twin; CopyFields then runs the generated Fill of each
 * component class, which calls back into Twin and Remap to redirect references. Two passes are
 * needed because a field may point at a node that comes later in the tree. The twins are stored on
 * the source itself, so copies of the same tree must not overlap, and they are cleared at the end.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Brimoth.Engine;

/// <summary>
/// Copies a tree with its run-time state. References into the tree, those of handlers included, point at the copy;
/// references out of it stay. Collections are cloned. Delayed calls, routines and the pressed state are not copied.
/// </summary>
internal static class Copier
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> RemappedFields = new();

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
            // Runs after a failure too: a twin left behind would redirect references of a later
            // copy into this one.
            ClearTwins(source);
        }
    }

    private static Node CopyStructure(Node source)
    {
        var copy = source.ShallowCopy();
        source.Twin = copy;
        NodeOrigins.Copy(source, copy);
        var components = source.ComponentList;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            var twin = component.Class.Copier.Create();
            // Hands over the known class, which spares the twin its own lookup.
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
            // Overwrites what the constructor of the twin has set, apart from fields marked
            // NotCopied.
            component.Class.Copier.Fill(component, component.Twin!);
            // The enabled flag is a field of Component, which Fill leaves out. It is set directly,
            // without raising OnEnable or OnDisable.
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

    /// <summary>
    /// An object outside the tree has no twin and is returned itself; null stays null.
    /// </summary>
    internal static Component? Twin(Component? component) => component?.Twin ?? component;

    /// <summary>
    /// Decides by the run-time type and recurses through collections. A List of node a inside the
    /// tree and node b outside becomes a new List of the twin of a and the same b. Objects of other
    /// classes are shared by source and copy, and so is an instance of a class derived from List,
    /// since Is compares the exact generic type.
    /// </summary>
    internal static object? Remap(object? value) => value switch
    {
        null or string => value,
        ValueType => RemapFields(value),
        Node node => Twin(node),
        Component component => Twin(component),
        Delegate handler => Rebind(handler),
        Array array => CopyArray(array),
        IList list when Is(value, typeof(List<>)) => CopyList(list),
        IEnumerable items when Is(value, typeof(HashSet<>)) || Is(value, typeof(Queue<>)) => CopyByConstructor(items),
        IDictionary dictionary when value.GetType().IsGenericType => CopyDictionary(dictionary),
        _ => value,
    };

    /// <summary>Fields of a value type that may point into the tree.</summary>
    internal static FieldInfo[] FieldsToRemap(Type type) => RemappedFields.GetOrAdd(type, static t => t.IsPrimitive || t.IsEnum ? [] :
    [
        .. t.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Where(f =>
            f.FieldType == typeof(Node) || f.FieldType.IsAssignableTo(typeof(Component))
            || f.FieldType.IsAssignableTo(typeof(Delegate))),
    ]);

    private static bool Is(object value, Type genericType) =>
        value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == genericType;

    /// <summary>In place: the box is a copy already.</summary>
    private static object RemapFields(object boxed)
    {
        foreach (var field in FieldsToRemap(boxed.GetType()))
        {
            // Writes into the box itself; on an unboxed struct the change would be lost.
            field.SetValue(boxed, Remap(field.GetValue(boxed)));
        }

        return boxed;
    }

    private static Array CopyArray(Array array)
    {
        var copy = (Array)array.Clone();
        // The clone already completes an array of primitives. Only rank one is remapped, as a
        // single index addresses no element of a higher rank.
        if (!array.GetType().GetElementType()!.IsPrimitive && array.Rank == 1)
        {
            for (var i = 0; i < copy.Length; i++)
            {
                copy.SetValue(Remap(copy.GetValue(i)), i);
            }
        }

        return copy;
    }

    private static IList CopyList(IList list)
    {
        var copy = (IList)Activator.CreateInstance(list.GetType())!;
        for (var i = 0; i < list.Count; i++)
        {
            copy.Add(Remap(list[i]));
        }

        return copy;
    }

    private static object? CopyByConstructor(IEnumerable items)
    {
        var remapped = items.Cast<object?>().Select(Remap).ToArray();
        // The constructor wants a sequence of the element type, which an object array is not for
        // other element types. The variable is typed Array so that it is passed as one argument
        // and not spread into several. A queue keeps its order, since it is enumerated from its
        // head.
        var typed = Array.CreateInstance(items.GetType().GetGenericArguments()[0], remapped.Length);
        remapped.CopyTo(typed, 0);
        return Activator.CreateInstance(items.GetType(), typed);
    }

    private static IDictionary CopyDictionary(IDictionary dictionary)
    {
        var copy = (IDictionary)Activator.CreateInstance(dictionary.GetType())!;
        foreach (DictionaryEntry entry in dictionary)
        {
            // Keys are remapped as well, so the copy finds its entries by its own nodes.
            copy.Add(Remap(entry.Key)!, Remap(entry.Value));
        }

        return copy;
    }

    private static Delegate Rebind(Delegate handler)
    {
        if (!handler.HasSingleTarget)
        {
            // Each handler is rebound alone and the order is kept: one on a component in the tree
            // moves to its twin, while one on a component outside stays.
            return Delegate.Combine(Array.ConvertAll(handler.GetInvocationList(), Rebind))!;
        }

        // Only a delegate whose target is itself a node or component can move. A static handler
        // has no target, and a lambda that captures local variables has a closure as its target,
        // so both are kept as they are.
        return handler.Target is Component or Node && Remap(handler.Target) is var twin && twin != handler.Target
            ? Delegate.CreateDelegate(handler.GetType(), twin, handler.Method)
            : handler;
    }
}
