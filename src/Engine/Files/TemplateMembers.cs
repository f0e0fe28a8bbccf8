using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Brimoth.Engine;

/// <summary>Writes texts of a template into fields and properties of any component class.</summary>
internal static class TemplateMembers
{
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
        if (text.StartsWith('#') && type != typeof(string) && type != typeof(Color))
        {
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

    private static object? Convert(string text, Type type, TemplateElement element, TemplateReader reader)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
        {
            return text;
        }

        if (type == typeof(bool))
        {
            return text is "1" or "true" or "yes" ? true : text is "0" or "false" or "no" or "" ? false : null;
        }

        if (type.IsEnum)
        {
            return Enum.TryParse(type, text, ignoreCase: true, out var value) ? value : null;
        }

        if (type == typeof(Color))
        {
            return reader.Style.TryColor(text, out var color) ? color : null;
        }

        if (type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Vector4))
        {
            var parts = text.Split((char[])[' ', ','], StringSplitOptions.RemoveEmptyEntries);
            var n = new float[4];
            for (var i = 0; i < parts.Length; i++)
            {
                if (i == 4 || !float.TryParse(parts[i], CultureInfo.InvariantCulture, out n[i]))
                {
                    return null;
                }
            }

            return type == typeof(Vector2) ? new Vector2(n[0], n[1])
                : type == typeof(Vector3) ? new Vector3(n[0], n[1], n[2])
                : new Vector4(n[0], n[1], n[2], n[3]);
        }

        if (type.IsPrimitive || type == typeof(decimal))
        {
            try
            {
                return ((IConvertible)text).ToType(type, CultureInfo.InvariantCulture);
            }
            catch (Exception e) when (e is FormatException or OverflowException)
            {
                return null;
            }
        }

        if (type.IsArray || (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)))
        {
            var of = type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0];
            var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(of))!;
            foreach (var part in text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            {
                if (Convert(part, of, element, reader) is not { } item)
                {
                    return null;
                }

                list.Add(item);
            }

            if (!type.IsArray)
            {
                return list;
            }

            var array = Array.CreateInstance(of, list.Count);
            list.CopyTo(array, 0);
            return array;
        }

        return type == typeof(Node) ? reader.Load<Node>(element, text)
            : type == typeof(Atlas) ? reader.Load<Atlas>(element, text)
            : type == typeof(Texture) ? reader.Load<Texture>(element, text)
            : type == typeof(Sound) ? reader.Load<Sound>(element, text)
            : type == typeof(Font) ? reader.Load<Font>(element, text)
            : type == typeof(ClipFile) ? reader.Load<ClipFile>(element, text)
            : type == typeof(RigFile) ? reader.Load<RigFile>(element, text)
            : type == typeof(EffectFile) ? reader.Load<EffectFile>(element, text)
            : null;
    }
}
