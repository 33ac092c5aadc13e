namespace ZyQ;

/// <summary>A running 64-bit hash of battle state. The same values in the same order give the same digest on every client.</summary>
public struct Digest
{
    private ulong state;

    public readonly ulong Value
    {
        get
        {
            var mixed = state;
            mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9UL;
            mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EBUL;
            return mixed ^ (mixed >> 31);
        }
    }

    public void Add(long value)
    {
        unchecked
        {
            // The constant keeps runs of zeros apart by their length.
            var next = (state ^ (ulong)value) * 0x9E3779B97F4A7C15UL + 0xD1B54A32D192ED03UL;
            state = (next << 29) | (next >> 35);
        }
    }

    public void Add(int value) => Add((long)value);

    public void Add(bool value) => Add(value ? 1L : 0L);

    /// <summary>By its bits: the two zeros are different values to the simulation too.</summary>
    public void Add(float value) => Add((long)BitConverter.SingleToInt32Bits(value));

    public void Add(Fix64 value) => Add(value.RawValue);

    public void Add(FixVector2 value)
    {
        Add(value.x.RawValue);
        Add(value.y.RawValue);
    }

    public void Add(Vec2 value)
    {
        Add(value.X);
        Add(value.Y);
    }

    public void Add(Rot value)
    {
        Add(value.X);
        Add(value.Y);
        Add(value.Z);
        Add(value.W);
    }

    public void Add(string value)
    {
        Add(value?.Length ?? -1L);
        foreach (char c in value ?? "")
            Add((long)c);
    }
}
