/*
 * Makes an empty instance of a component class and fills it from another through a method
 * generated for that class. The generated code loads each field of the source, passes it through a
 * mapper of Copier where it may refer into the copied tree, and stores it in the copy. Copier must
 * create every twin before it calls Fill, since the mappers look the twins up. Fields declared by
 * Component itself are left out, so the copy keeps its own node and life-cycle state.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Brimoth.Engine;

/// <summary>Creates copies of one component class, and fills them with IL that is generated once.</summary>
internal sealed class ComponentCopier(Type type)
{
    private static readonly HashSet<Type> SharedTypes =
    [
        typeof(string), typeof(Atlas), typeof(Texture), typeof(Font), typeof(Sound), typeof(ClipFile), typeof(RigFile), typeof(EffectFile),
    ];

    /// <summary>Every field of the first goes into the second.</summary>
    public Action<Component, Component> Fill { get; } = EmitFill(type);

    /// <summary>
    /// Needs a constructor without parameters, which may be private. It runs before Fill, so a
    /// field marked NotCopied keeps the value it got here.
    /// </summary>
    public Component Create() => (Component)Activator.CreateInstance(type, nonPublic: true)!;

    private static Action<Component, Component> EmitFill(Type type)
    {
        var method = new DynamicMethod("Fill", null, [typeof(Component), typeof(Component)], type, skipVisibility: true);
        var code = method.GetILGenerator();
        foreach (var field in FieldsOf(type))
        {
            // The target goes on the stack first, because Stfld expects the object below the
            // value.
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(OpCodes.Ldfld, field);
            EmitRemap(code, field.FieldType);
            code.Emit(OpCodes.Stfld, field);
        }

        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Action<Component, Component>>();
    }

    /// <summary>Replaces the value on the stack by what the copy gets for it.</summary>
    private static void EmitRemap(ILGenerator code, Type type)
    {
        if (MapperOf(type) is not { } mapper)
        {
            return;
        }

        if (type.IsValueType)
        {
            // The mapper takes and returns an object, so a struct travels in a box.
            code.Emit(OpCodes.Box, type);
            code.Emit(OpCodes.Call, mapper);
            code.Emit(OpCodes.Unbox_Any, type);
        }
        else
        {
            code.Emit(OpCodes.Call, mapper);
        }
    }

    /// <summary>Null for a field that is copied unchanged.</summary>
    private static MethodInfo? MapperOf(Type type)
    {
        // The mappers must stay non-public: these flags would miss a public one, and the resulting
        // null would mean that the field is copied unchanged.
        const BindingFlags Static = BindingFlags.Static | BindingFlags.NonPublic;
        if (type.IsValueType ? Copier.FieldsToRemap(type).Length == 0 : SharedTypes.Contains(type))
        {
            return null;
        }

        return type == typeof(Node) ? typeof(Copier).GetMethod(nameof(Copier.Twin), Static, [typeof(Node)])
            : type.IsAssignableTo(typeof(Component)) ? typeof(Copier).GetMethod(nameof(Copier.Twin), Static, [typeof(Component)])
            : typeof(Copier).GetMethod(nameof(Copier.Remap), Static);
    }

    private static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        // Walks level by level because reflection on a derived class does not return the private
        // fields of its bases.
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
