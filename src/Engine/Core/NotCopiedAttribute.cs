namespace Quadrille.Engine;

/// <summary>Marks a field that a copy of its component starts without: registrations, handles, caches.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;
