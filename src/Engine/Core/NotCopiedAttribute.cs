namespace Brimoth.Engine;

/// <summary>Marks a field that a copy of its component starts without, such as a running motion.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;
