/*
 * Keeps only the id and a time; the table row is looked up anew on each call.
 */
namespace Brimoth;

/// <summary>An owned zodiac sign.</summary>
public sealed class ZodiacSign
{
    public int _designId;
    public DateTime _updateTime;

    public DesignZodiacSign.Data? GetDesignZodiacSign() => TableManager.Get<DesignZodiacSign>()?.GetData(_designId);
}
