namespace Quadrille.Engine;

/// <summary>Marks a public method of a component that content may call by name: from clip events and authored calls.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class HookCallAttribute : Attribute;
