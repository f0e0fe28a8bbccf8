/*
 * Sets a member of a component by name through reflection, turning text into the member's type.
 * Set finds the member, then either converts and writes at once or, for a text such as
 * "#Body/Icon", queues an action that looks up the node when the tree is complete. Convert picks
 * the conversion by type and calls itself for nullable types and, through ToArray, for the items
 * of arrays and lists; remaining types go to LoadAsset. A text that can't be converted leaves the
 * member as it was.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Brimoth.Engine;

/// <summary>Writes texts of a template into fields and properties of any component class.</summary>
internal static class TemplateMembers
{
    /// <summary>
    /// DeclaredOnly because Find walks the base classes itself; a lookup on the derived type alone
    /// wouldn't return private members of its bases.
    /// </summary>
    private const BindingFlags Members =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>"value" finds the members value, Value and _value.</summary>
    public static void Set(
        Component target, string name, string text, TemplateElement element, TemplateReader reader, List<Action<Node>> references)
    {
        if (Find(target.GetType(), name) is not { } member)
        {
            element.Warn($"{target.GetType().Name} has no \"{name}\"");
            return;
        }

        var type = member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;
        // Strings and colours may themselves start with #, so for them it is no reference.
        if (text.StartsWith('#') && type != typeof(string) && type != typeof(Color))
        {
            // The node may come later in the template, so the reader runs this with the template's
            // root after the tree is built. A Node member gets the node itself, another type the
            // component of that type on it.
            references.Add(root =>
            {
                var node = root.Path(text[1..]);
                object? value = type == typeof(Node) ? node : node?.Get(type);
                if (value is null)
                {
                    element.Warn($"there is no {type.Name} at \"{text}\"");
                    return;
                }

                Write(target, member, value);
            });
            return;
        }

        // Empty text leaves a number or an enum alone without a warning. For a string, bool,
        // vector, array or list it is a value: "", false, zeros or no items.
        if (Convert(text, type, element, reader) is { } converted)
        {
            Write(target, member, converted);
        }
        else if (text.Length > 0)
        {
            element.Warn($"{name}=\"{text}\" is no {type.Name}");
        }
    }

    private static void Write(Component target, MemberInfo member, object value)
    {
        if (member is FieldInfo field)
        {
            field.SetValue(target, value);
        }
        else
        {
            ((PropertyInfo)member).SetValue(target, value);
        }
    }

    private static MemberInfo? Find(Type type, string name)
    {
        string[] names = [name, char.ToUpperInvariant(name[0]) + name[1..], "_" + name];
        // Goes from the class itself up to its bases, trying the three spellings on each level and
        // a property before a field, so the most derived match wins. Read-only members are passed
        // over and the search goes on.
        for (var t = type; t is not null && t != typeof(object); t = t.BaseType)
        {
            foreach (var one in names)
            {
                if (t.GetProperty(one, Members) is { CanWrite: true } property)
                {
                    return property;
                }

                if (t.GetField(one, Members) is { IsInitOnly: false } field)
                {
                    return field;
                }
            }
        }

        return null;
    }

    /// <summary>Null when the text is no value of that type.</summary>
    private static object? Convert(string text, Type type, TemplateElement element, TemplateReader reader) => type switch
    {
        _ when Nullable.GetUnderlyingType(type) is { } inner => Convert(text, inner, element, reader),
        _ when type == typeof(string) => text,
        _ when type == typeof(bool) => text switch { "1" or "true" or "yes" => true, "0" or "false" or "no" or "" => false, _ => null },
        _ when type == typeof(Color) => reader.Style.TryColor(text, out var color) ? color : null,
        _ when type == typeof(Vector2) => ToVector(text)?.AsVector2(),
        _ when type == typeof(Vector3) => ToVector(text)?.AsVector3(),
        _ when type == typeof(Vector4) => ToVector(text),
        { IsEnum: true } => Enum.TryParse(type, text, ignoreCase: true, out var value) ? value : null,
        _ when type.IsPrimitive || type == typeof(decimal) => ToNumber(text, type),
        { IsArray: true } => ToArray(text, type.GetElementType()!, element, reader),
        { IsGenericType: true } when type.GetGenericTypeDefinition() == typeof(List<>) =>
            ToArray(text, type.GetGenericArguments()[0], element, reader) is { } items ? Activator.CreateInstance(type, [items]) : null,
        _ => LoadAsset(text, type, element, reader),
    };

    /// <summary>Up to four numbers; the missing ones are 0.</summary>
    private static Vector4? ToVector(string text)
    {
        var vector = Vector4.Zero;
        foreach (var (index, word) in text.Split((char[])[' ', ','], StringSplitOptions.RemoveEmptyEntries).Index())
        {
            // A fifth word, or one that is no number, rejects the text; "1 2" gives (1, 2, 0, 0).
            if (index == 4 || !float.TryParse(word, CultureInfo.InvariantCulture, out var number))
            {
                return null;
            }

            vector[index] = number;
        }

        return vector;
    }

    private static object? ToNumber(string text, Type type)
    {
        try
        {
            // "1.5" for an int is a FormatException and "300" for a byte an OverflowException;
            // both become null, and Set reports them.
            return ((IConvertible)text).ToType(type, CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            return null;
        }
    }

    private static Array? ToArray(string text, Type itemType, TemplateElement element, TemplateReader reader)
    {
        // Split only at commas, so that items may contain spaces: "1 2, 3 4" gives a Vector2 array
        // two items. One bad item rejects the whole text.
        var words = text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var items = Array.CreateInstance(itemType, words.Length);
        foreach (var (index, word) in words.Index())
        {
            if (Convert(word, itemType, element, reader) is not { } item)
            {
                return null;
            }

            items.SetValue(item, index);
        }

        return items;
    }

    /// <summary>
    /// Load needs its type argument at compile time, hence one arm for each asset type. The match
    /// is exact, so a base class of these gives null.
    /// </summary>
    private static object? LoadAsset(string path, Type type, TemplateElement element, TemplateReader reader) => type switch
    {
        _ when type == typeof(Node) => reader.Load<Node>(element, path),
        _ when type == typeof(Atlas) => reader.Load<Atlas>(element, path),
        _ when type == typeof(Texture) => reader.Load<Texture>(element, path),
        _ when type == typeof(Sound) => reader.Load<Sound>(element, path),
        _ when type == typeof(Font) => reader.Load<Font>(element, path),
        _ when type == typeof(ClipFile) => reader.Load<ClipFile>(element, path),
        _ when type == typeof(RigFile) => reader.Load<RigFile>(element, path),
        _ when type == typeof(EffectFile) => reader.Load<EffectFile>(element, path),
        _ => null,
    };
}
