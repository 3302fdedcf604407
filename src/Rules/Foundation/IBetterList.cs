namespace Zelva.Rules;

/// <summary>Untyped access to a <see cref="BetterList{T}"/>, for the serializer.</summary>
public interface IBetterList
{
    int Count { get; }
    void Clear();
    void AddObject(object? item);
}
