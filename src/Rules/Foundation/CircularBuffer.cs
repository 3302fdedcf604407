namespace Zelva.Rules;

/// <summary>Fixed-size buffer of the latest items, newest first.</summary>
public class CircularBuffer<T>(int size)
{
    public T[] buffer = new T[size];

    public void Add(T item)
    {
        if (buffer.Length == 0) return;
        Array.Copy(buffer, 0, buffer, 1, buffer.Length - 1);
        buffer[0] = item;
    }

    public bool Contains(T item) => ToolBox.ArrayContains(buffer, item);
}
