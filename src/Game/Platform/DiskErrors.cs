namespace Brimoth;

/// <summary>Tells apart what the system reports as the same kind of exception.</summary>
public static class DiskErrors
{
    private static readonly int Full = OperatingSystem.IsWindows() ? 112 : 28;

    private static readonly int InUse = OperatingSystem.IsWindows() ? 32 : OperatingSystem.IsMacOS() ? 35 : 11;

    private static readonly int ReadOnly = OperatingSystem.IsWindows() ? 19 : 30;

    public static bool IsFull(Exception? exception) => Has(exception, Full);

    /// <summary>Another program has the file.</summary>
    public static bool IsInUse(Exception? exception) => Has(exception, InUse);

    /// <summary>This user, or nobody, may write there.</summary>
    public static bool IsForbidden(Exception exception) => exception is UnauthorizedAccessException || Has(exception, ReadOnly);

    private static bool Has(Exception? exception, int code) => exception is IOException && (exception.HResult & 0xFFFF) == code;
}
