namespace Zelva.Engine;

/// <summary>A field that is not public and belongs to the record all the same.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SavedAttribute : Attribute;

/// <summary>A public field that lives only as long as the program.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotSavedAttribute : Attribute;

/// <summary>Names the <see cref="DataConverter"/> of a type, generic types included.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Enum)]
public sealed class ConvertedByAttribute(Type converter) : Attribute
{
    public Type Converter { get; } = converter;
}

/// <summary>Names the <see cref="DataProcessor"/> that mends old records of a type while they are read.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ProcessedByAttribute(Type processor) : Attribute
{
    public Type Processor { get; } = processor;
}
