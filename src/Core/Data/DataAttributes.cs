namespace Zelva.Core;

/// <summary>Marks a private field that is saved with its record.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SavedAttribute : Attribute;

/// <summary>Leaves a public field out of saved data.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotSavedAttribute : Attribute;

/// <summary>Names the <see cref="DataConverter"/> of a type, generic types included.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Enum)]
public sealed class ConvertedByAttribute(Type converter) : Attribute
{
    public Type Converter { get; } = converter;
}

/// <summary>Names the <see cref="DataProcessor"/> that updates old records of a type as they are read.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ProcessedByAttribute(Type processor) : Attribute
{
    public Type Processor { get; } = processor;
}
