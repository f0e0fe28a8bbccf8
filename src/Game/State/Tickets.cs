namespace Brimoth;

/// <summary>How many tickets somebody has: they refill with time, so the count follows from the last charge.</summary>
/// <param name="Charged">The last charge that is due; whoever changes the count stores it with the new one.</param>
/// <param name="Remaining">Until the next charge.</param>
public readonly record struct Tickets(long Count, DateTime Charged, TimeSpan Remaining)
{
    public static bool IsTicket(DesignItem.Data? item) => item is { _currencyType: DesignItem.Data.CurrencyType.Ticket };

    /// <summary>The tickets of an item that refills.</summary>
    /// <param name="created">When the player began; a ticket never owned has refilled from then on.</param>
    public static Tickets Of(DesignItem.Data item, DateTime created, ItemMoney? owned, DateTime now)
    {
        // Hours and days are charged at their full turn, seconds whenever their period is over.
        var (period, unit) = item._apChargeType switch
        {
            DesignItem.Data.ApChargeType.Hour => (TimeSpan.SecondsPerHour, TimeSpan.FromHours(1)),
            DesignItem.Data.ApChargeType.Day => (TimeSpan.SecondsPerDay, TimeSpan.FromDays(1)),
            _ => (Math.Max(1, item._apChargePeriod), TimeSpan.FromTicks(1)),
        };
        var last = Truncate(owned?._time ?? (item._startDate > created ? item._startDate : created), unit);
        var periods = Math.Max(0, (long)(Truncate(now, unit) - last).TotalSeconds / period);
        var count = owned?._count ?? 0;
        if (count < item._apChargeMax)
        {
            count = Math.Min(item._apChargeMax, count + (item._apCharge * (periods + (owned is null ? 1 : 0))));
        }

        var charged = last.AddSeconds(periods * period);
        return new(count, charged, TimeSpan.FromSeconds(Math.Max(0, period - (long)(now - charged).TotalSeconds)));
    }

    private static DateTime Truncate(DateTime time, TimeSpan unit) => new(time.Ticks - (time.Ticks % unit.Ticks));
}
