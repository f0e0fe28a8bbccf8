using System.Collections;
using System.Reflection;

namespace Brimoth.Engine;

/// <summary>Marks a field that a copy of its component starts without, such as a running motion.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;

/// <summary>
/// Copies a tree with its run-time state. References into the tree, those of handlers included, point at the copy;
/// references out of it stay. Lists, maps and arrays become new ones. Delayed calls, routines and the press are not taken.
/// </summary>
internal static class Copier
{
    private static readonly System.Collections.Concurrent.ConcurrentDictionary<Type, FieldInfo[]> Fields = new();

    public static Node Copy(Node source)
    {
        var map = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = Shape(source, map);
        foreach (var (from, to) in map)
        {
            if (from is Component component)
            {
                Fill(component, (Component)to, map);
            }
        }

        return copy;
    }

    private static Node Shape(Node source, Dictionary<object, object> map)
    {
        var copy = new Node(source.Name)
        {
            Tag = source.Tag,
            Position = source.Position,
            Rotation = source.Rotation,
            Scale = source.Scale,
        };
        copy.SetActive(source.ActiveSelf);
        map[source] = copy;
        foreach (var component in source.Components)
        {
            map[component] = copy.Add(component.GetType());
        }

        foreach (var child in source.Children)
        {
            copy.Attach(Shape(child, map));
        }

        return copy;
    }

    private static void Fill(Component from, Component to, Dictionary<object, object> map)
    {
        foreach (var field in Fields.GetOrAdd(from.GetType(), FieldsOf))
        {
            field.SetValue(to, Value(field.GetValue(from), map));
        }

        to.Enabled = from.Enabled;
    }

    private static object? Value(object? value, Dictionary<object, object> map)
    {
        switch (value)
        {
            case null or string or ValueType:
                return value;
            case Node or Component:
                return map.GetValueOrDefault(value, value);
            case Delegate handler:
                return Rebind(handler, map);
            case Array array:
                var copy = (Array)array.Clone();
                if (!array.GetType().GetElementType()!.IsPrimitive && array.Rank == 1)
                {
                    for (var i = 0; i < copy.Length; i++)
                    {
                        copy.SetValue(Value(copy.GetValue(i), map), i);
                    }
                }

                return copy;
            case IList list when value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(List<>):
                var newList = (IList)Activator.CreateInstance(type)!;
                foreach (var item in list)
                {
                    newList.Add(Value(item, map));
                }

                return newList;
            case IDictionary dictionary when value.GetType().IsGenericType:
                var newMap = (IDictionary)Activator.CreateInstance(value.GetType())!;
                foreach (DictionaryEntry entry in dictionary)
                {
                    newMap.Add(Value(entry.Key, map)!, Value(entry.Value, map));
                }

                return newMap;
            default:
                return value;
        }
    }

    private static Delegate Rebind(Delegate handler, Dictionary<object, object> map)
    {
        Delegate? result = null;
        foreach (var one in handler.GetInvocationList())
        {
            result = Delegate.Combine(result, one.Target is { } target && map.TryGetValue(target, out var moved)
                ? Delegate.CreateDelegate(one.GetType(), moved, one.Method)
                : one);
        }

        return result!;
    }

    private static FieldInfo[] FieldsOf(Type type)
    {
        var fields = new List<FieldInfo>();
        for (; type != typeof(Component); type = type.BaseType!)
        {
            fields.AddRange(type.GetFields(
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(f => !f.IsDefined(typeof(NotCopiedAttribute))));
        }

        return [.. fields];
    }
}
