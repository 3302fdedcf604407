namespace Zelva.Game;

/// <summary>Counts, empties and fills a list for code that does not know what is in it.</summary>
public interface IBetterList
{
    int Count { get; }
    void Clear();
    void AddObject(object? item);
}
