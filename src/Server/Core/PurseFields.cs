/*
 * Puts the purse's changed items and moneys into the answer fields meant for them. The fields are
 * sought by reflection once for each answer type, since a generic class has its own static fields
 * per type argument.
 */
using System.Reflection;

namespace Brimoth.GameServer;

/// <summary>The members of an answer that carry changed items. They have three spellings.</summary>
internal static class PurseFields<TAnswer>
{
    private static readonly FieldInfo? Items = Find("_items", "remainingItems", "RemainingItems", "RemainItems");
    private static readonly FieldInfo? Moneys =
        Find("_itemMoneys", "remainingItemMonies", "RemainingItemMonies", "RemainItemMonies");

    /// <summary>Leaves alone what the rule has filled itself.</summary>
    public static void Fill(TAnswer answer, Call call)
    {
        // A missing field also reads as null here; the assignment is then skipped.
        if (call.HasPurse && Items?.GetValue(answer) is null or List<Item> { Count: 0 })
        {
            Items?.SetValue(answer, call.Purse.Items);
        }

        if (call.HasPurse && Moneys?.GetValue(answer) is null or List<ItemMoney> { Count: 0 })
        {
            Moneys?.SetValue(answer, call.Purse.Moneys);
        }
    }

    private static FieldInfo? Find(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
        {
            // The first name with a public field of a generic type wins; an array of that name is
            // passed over.
            if (typeof(TAnswer).GetField(name) is { } field && field.FieldType.IsGenericType)
            {
                return field;
            }
        }

        return null;
    }
}
