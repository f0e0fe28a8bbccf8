using System.Collections;
using System.Reflection;
using System.Reflection.Emit;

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
    private static readonly System.Collections.Concurrent.ConcurrentDictionary<Type, FieldInfo[]> ToMove = new();

    public static Node Copy(Node source)
    {
        // While a tree is copied, everything in it knows its twin.
        try
        {
            var copy = Shape(source);
            Fill(source);
            return copy;
        }
        finally
        {
            Forget(source);
        }
    }

    private static Node Shape(Node source)
    {
        var copy = source.CopyAlone();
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
            copy.Attach(Shape(children[i]));
        }

        return copy;
    }

    private static void Fill(Node source)
    {
        var components = source.ComponentList;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            component.Class.Copier.Fill(component, component.Twin!);
            component.Twin!.TakeEnabled(component);
        }

        var children = source.ChildList;
        for (var i = 0; i < children.Count; i++)
        {
            Fill(children[i]);
        }
    }

    private static void Forget(Node source)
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
            Forget(children[i]);
        }
    }

    // ---- Called by the code made for each class

    internal static Node? Twin(Node? node) => node?.Twin ?? node;

    internal static Component? Twin(Component? component) => component?.Twin ?? component;

    internal static object? Value(object? value)
    {
        switch (value)
        {
            case null or string:
                return value;
            case ValueType:
                // A boxed copy already: pairs of a node and something, and the like.
                foreach (var field in FieldsToMove(value.GetType()))
                {
                    field.SetValue(value, Value(field.GetValue(value)));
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
                        copy.SetValue(Value(copy.GetValue(i)), i);
                    }
                }

                return copy;
            case IList list when value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(List<>):
                var newList = (IList)Activator.CreateInstance(type)!;
                for (var i = 0; i < list.Count; i++)
                {
                    newList.Add(Value(list[i]));
                }

                return newList;
            case IEnumerable items when value.GetType() is { IsGenericType: true } type
                && (type.GetGenericTypeDefinition() == typeof(HashSet<>) || type.GetGenericTypeDefinition() == typeof(Queue<>)):
                var moved = items.Cast<object?>().Select(Value).ToArray();
                var typed = Array.CreateInstance(type.GetGenericArguments()[0], moved.Length);
                moved.CopyTo(typed, 0);
                return Activator.CreateInstance(type, typed);
            case IDictionary dictionary when value.GetType().IsGenericType:
                var newMap = (IDictionary)Activator.CreateInstance(value.GetType())!;
                foreach (DictionaryEntry entry in dictionary)
                {
                    newMap.Add(Value(entry.Key)!, Value(entry.Value));
                }

                return newMap;
            default:
                return value;
        }
    }

    /// <summary>Fields of a value type that may point into the tree.</summary>
    internal static FieldInfo[] FieldsToMove(Type type) => ToMove.GetOrAdd(type, static t => t.IsPrimitive || t.IsEnum ? [] :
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
            Value(one.Target as Component ?? (object?)(one.Target as Node)) is { } moved && moved != one.Target
                ? Delegate.CreateDelegate(one.GetType(), moved, one.Method)
                : one;
    }
}

/// <summary>Creates and fills copies of one component class, by code that is made once.</summary>
internal sealed class ComponentCopier
{
    private static readonly HashSet<Type> TakenAsTheyAre =
    [
        typeof(string), typeof(Atlas), typeof(Texture), typeof(Font), typeof(Sound), typeof(ClipFile), typeof(RigFile), typeof(EffectFile),
    ];

    private ComponentCopier(Func<Component> create, Action<Component, Component> fill) => (Create, Fill) = (create, fill);

    public Func<Component> Create { get; }

    /// <summary>Every field of the first goes into the second.</summary>
    public Action<Component, Component> Fill { get; }

    public static ComponentCopier For(Type type)
    {
        var constructor = type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])
            ?? throw new InvalidOperationException($"{type.Name} needs a constructor without arguments.");
        var create = new DynamicMethod("Create", typeof(Component), [], type, skipVisibility: true);
        var code = create.GetILGenerator();
        code.Emit(OpCodes.Newobj, constructor);
        code.Emit(OpCodes.Ret);

        var fill = new DynamicMethod("Fill", null, [typeof(Component), typeof(Component)], type, skipVisibility: true);
        code = fill.GetILGenerator();
        foreach (var field in FieldsOf(type))
        {
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(OpCodes.Ldfld, field);
            if (MapperOf(field.FieldType) is { } mapper)
            {
                if (field.FieldType.IsValueType)
                {
                    code.Emit(OpCodes.Box, field.FieldType);
                }

                code.Emit(OpCodes.Call, mapper);
                if (field.FieldType.IsValueType)
                {
                    code.Emit(OpCodes.Unbox_Any, field.FieldType);
                }
            }

            code.Emit(OpCodes.Stfld, field);
        }

        code.Emit(OpCodes.Ret);
        return new ComponentCopier(create.CreateDelegate<Func<Component>>(), fill.CreateDelegate<Action<Component, Component>>());
    }

    /// <summary>Null for what is taken as it is.</summary>
    private static MethodInfo? MapperOf(Type type)
    {
        const BindingFlags Static = BindingFlags.Static | BindingFlags.NonPublic;
        if (type.IsValueType ? Copier.FieldsToMove(type).Length == 0 : TakenAsTheyAre.Contains(type))
        {
            return null;
        }

        return type == typeof(Node) ? typeof(Copier).GetMethod(nameof(Copier.Twin), Static, [typeof(Node)])
            : type.IsAssignableTo(typeof(Component)) ? typeof(Copier).GetMethod(nameof(Copier.Twin), Static, [typeof(Component)])
            : typeof(Copier).GetMethod(nameof(Copier.Value), Static);
    }

    private static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        for (; type != typeof(Component); type = type.BaseType!)
        {
            foreach (var field in type.GetFields(
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (!field.IsDefined(typeof(NotCopiedAttribute)))
                {
                    yield return field;
                }
            }
        }
    }
}
