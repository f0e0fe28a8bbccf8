namespace Brimoth.Engine;

/// <summary>What a <see cref="Driver"/> could not do, with all that was on the screen.</summary>
public sealed class DriverException(string message, App app) : Exception($"{message}\n{Driver.Describe(app)}");
