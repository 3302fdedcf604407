using System.Collections;

namespace Zelva.Rules;

/// <summary>
/// The game's own list, more forgiving than the standard one. At a wrong index <see cref="Insert"/> appends and <see
/// cref="RemoveAt"/> does nothing; <see cref="Pop"/> of an empty list returns the default. It may change during iteration. Clearing
/// keeps the capacity, so a list reused every frame rarely allocates.
/// </summary>
[ConvertedBy(typeof(BetterListConverter))]
public class BetterList<T> : IEnumerable<T>, IBetterList
{
    public delegate int CompareFunc(T left, T right);

    const int smallestGrowth = 32;

    /// <summary>Capacity; the list's elements are its first <see cref="size"/> items.</summary>
    public T[]? buffer;
    public int size;

    public static BetterList<T> Create(int initialSize)
    {
        var list = new BetterList<T>();
        list.Allocate(initialSize);
        return list;
    }

    public virtual int Count => size;

    /// <summary>Accesses the buffer directly: the index must be below <see cref="Count"/>.</summary>
    public T this[int index]
    {
        get => buffer is null ? throw new ArgumentOutOfRangeException(nameof(index)) : buffer[index];
        set => (buffer ?? throw new ArgumentOutOfRangeException(nameof(index)))[index] = value;
    }

    public T Get(int index) => this[index];
    public void Set(int index, T item) => this[index] = item;

    public void Add(T item)
    {
        if (buffer is null || size == buffer.Length) AllocateMore();
        buffer![size++] = item;
    }

    void IBetterList.AddObject(object? item) => Add((T)item!);

    public void AddRange(BetterList<T> other)
    {
        int count = other.Count;     // fixed, as a list may be added to itself
        for (int i = 0; i < count; i++) Add(other[i]);
    }

    public void AddRange(IEnumerable<T> items)
    {
        foreach (var item in items) Add(item);
    }

    public void Insert(int index, T item)
    {
        if (buffer is null || size == buffer.Length) AllocateMore();
        if (index < 0 || index >= size)
        {
            Add(item);
            return;
        }
        Array.Copy(buffer!, index, buffer!, index + 1, size - index);
        buffer![index] = item;
        size++;
    }

    public bool Contains(T item) => IndexOf(item) >= 0;

    /// <summary>Never finds null, not even when looking for null.</summary>
    public int IndexOf(T item)
    {
        for (int i = 0; i < size; i++)
            if (buffer![i] is not null && EqualityComparer<T>.Default.Equals(buffer[i], item)) return i;
        return -1;
    }

    public bool Remove(T item)
    {
        int index = buffer is null ? -1 : Array.IndexOf(buffer, item, 0, size);
        RemoveAt(index);
        return index >= 0;
    }

    public void RemoveAt(int index)
    {
        if (index < 0 || index >= size) return;
        size--;
        Array.Copy(buffer!, index + 1, buffer!, index, size - index);
        buffer![size] = default!;
    }

    public void RemoveAll(T item)
    {
        while (Remove(item)) { }
    }

    public T? Pop()
    {
        if (size == 0) return default;
        var last = buffer![--size];
        buffer[size] = default!;
        return last;
    }

    public virtual void Clear()
    {
        if (buffer is not null) Array.Clear(buffer, 0, size);
        size = 0;
    }

    public void Release() => (buffer, size) = (null, 0);

    public T[] ToArray() => buffer is null ? [] : buffer[..size];

    /// <summary>
    /// Stable sort: a positive result puts left after right. It stays a bubble sort, because random comparers give the same order
    /// only if the same pairs are compared.
    /// </summary>
    public void Sort(CompareFunc comparer)
    {
        int start = 0, end = size - 1;
        bool swapped = true;
        while (swapped)
        {
            swapped = false;
            for (int i = start; i < end; i++)
            {
                if (comparer(buffer![i], buffer[i + 1]) > 0)
                {
                    (buffer[i], buffer[i + 1]) = (buffer[i + 1], buffer[i]);
                    swapped = true;
                }
                else if (!swapped)
                {
                    start = Math.Max(i - 1, 0);   // everything before is sorted
                }
            }
        }
    }

    public void Reverse()
    {
        if (buffer is not null) Array.Reverse(buffer, 0, size);
    }

    /// <summary>Includes elements added during iteration.</summary>
    public virtual IEnumerator<T> GetEnumerator()
    {
        for (int i = 0; i < size; i++) yield return buffer![i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void AllocateMore() => Array.Resize(ref buffer, Math.Max((buffer?.Length ?? 0) * 2, smallestGrowth));

    void Allocate(int room)
    {
        int capacity = 1;
        while (capacity < room) capacity *= 2;
        if (buffer is null || buffer.Length < room) Array.Resize(ref buffer, capacity);
    }
}
