namespace Zelva.Rules;

/// <summary>Weighted random choice.</summary>
public class WeightedGroup<T> where T : notnull
{
    public T[] elements;
    public float[] weights;
    float totalWeight;

    /// <summary>Without weights all elements are equally likely.</summary>
    public WeightedGroup(T[] elements, float[]? weights = null)
    {
        this.elements = elements;
        this.weights = weights ?? [.. elements.Select(_ => 1f)];
        if (this.weights.Length != elements.Length) Log.Error("Mismatched arrays passed to WeightedGroup");
        RecalculateWeighting();
    }

    int Shared => Math.Min(elements.Length, weights.Length);

    public void SetWeights(Dictionary<T, float> newWeights)
    {
        for (int i = 0; i < Shared; i++)
            if (newWeights.TryGetValue(elements[i], out float weight)) weights[i] = weight;
        RecalculateWeighting();
    }

    public void SetAllWeights(float weight)
    {
        Array.Fill(weights, weight);
        RecalculateWeighting();
    }

    public void SetWeight(T element, float weight)
    {
        int index = Array.IndexOf(elements, element, 0, Shared);
        if (index >= 0) weights[index] = weight;
        RecalculateWeighting();
    }

    public float GetWeight(T element) => Array.IndexOf(elements, element, 0, Shared) is var index and >= 0 ? weights[index] : 0;

    public float GetTotalWeight() => totalWeight;

    void RecalculateWeighting() => totalWeight = weights.Sum();

    /// <summary>Never picks an element of weight 0, unless all weights are 0: then the first.</summary>
    public T? GetRandomElement()
    {
        if (elements.Length == 0) Log.Error("No elements in WeightedGroup!");
        float r = GameContext.Current.Random.Range(0f, totalWeight), sum = 0;
        for (int i = 0; i < Shared; i++)
        {
            sum += weights[i];
            if (r <= sum && weights[i] != 0) return elements[i];
        }
        return elements.Length == 0 ? default : elements[0];
    }
}
