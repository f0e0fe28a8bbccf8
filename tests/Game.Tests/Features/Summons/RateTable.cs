/*
 * Reads each row of the open rate popup as a name, cut before " X ", and a percent, parsed the
 * same way under every system culture.
 */
using System.Globalization;

namespace Brimoth.Game.Tests;

/// <summary>The open rate table, as a player reads it.</summary>
internal static class RateTable
{
    public static List<(string Name, double Percent)> Read(HeadlessGame game) =>
    [
        .. game.Popup<PopupShopGatchaProbability>().Node.Require<RowList>("CharacterProbability").Rows.Select(row => (
            row.Require<UILabel>("NameLabel").Text.Split(" X ")[0],
            double.Parse(row.Require<UILabel>("NormalSlotLabel").Text.TrimEnd('%'), CultureInfo.InvariantCulture))),
    ];
}
