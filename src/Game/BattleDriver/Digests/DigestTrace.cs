/*
 * Stores step digests as a binary stream and finds the first step in which two runs differ. The
 * constructor writes a mark, Write appends the steps, and Read checks the mark and yields them one
 * by one for FindFirst. The stream holds no field names, so Write and ReadStep must keep the same
 * fields in the same order.
 */
using System.IO;
using System.Text;

namespace ZyQ;

/// <summary>The first place where two runs of one battle part.</summary>
public sealed record DigestDifference(int FrameCount, string What);

/// <summary>Digests of many steps on disk, and the search for the first that differs.</summary>
public sealed class DigestTrace : IDisposable
{
    private const int Mark = 0x31474942;
    /// <summary>
    /// Bounds a count that comes from the stream before an array of that size is allocated.
    /// </summary>
    private const int MostObjects = 100_000;

    private readonly BinaryWriter to;

    public DigestTrace(Stream stream)
    {
        to = new BinaryWriter(stream, Encoding.UTF8);
        to.Write(Mark);
    }

    public void Write(in StepDigest step)
    {
        to.Write(step.frameCount);
        to.Write(step.randomCount);
        to.Write(step.value);
        to.Write(step.objectCount);
        for (int i = 0; i < step.objectCount; i++)
        {
            // BinaryWriter throws on a null string, so a missing name is stored, and later read,
            // as an empty one.
            to.Write(step.objects[i].name ?? "");
            to.Write(step.objects[i].id);
            to.Write(step.objects[i].value);
        }
    }

    /// <summary>
    /// Closes the stream given to the constructor too, because the writer owns it.
    /// </summary>
    public void Dispose() => to.Dispose();

    /// <summary>
    /// As an iterator it runs only when enumerated: a wrong mark throws at the first MoveNext, not
    /// at the call. The stream must support Length and Position, and is closed when the enumeration
    /// ends.
    /// </summary>
    public static IEnumerable<StepDigest> Read(Stream stream)
    {
        using var from = new BinaryReader(stream, Encoding.UTF8);
        if (from.ReadInt32() != Mark)
            throw new InvalidDataException("this is no trace of digests");
        while (from.BaseStream.Position < from.BaseStream.Length)
            yield return ReadStep(from);
    }

    /// <summary>None when all steps that both runs know are equal. Both traces must rise.</summary>
    public static DigestDifference FindFirst(IEnumerable<StepDigest> one, IEnumerable<StepDigest> other, out int compared)
    {
        compared = 0;
        using var a = one.GetEnumerator();
        using var b = other.GetEnumerator();
        bool more = a.MoveNext() && b.MoveNext();
        while (more)
        {
            if (a.Current.frameCount != b.Current.frameCount)
            {
                // Only the run that is behind moves on. With frames 5, 6, 7 against 7, 8 the first
                // skips two steps, and the comparison starts at 7.
                more = a.Current.frameCount < b.Current.frameCount ? a.MoveNext() : b.MoveNext();
                continue;
            }
            compared++;
            if (a.Current.value != b.Current.value)
                return new DigestDifference(a.Current.frameCount, Explain(a.Current, b.Current));
            more = a.MoveNext() && b.MoveNext();
        }
        return null;
    }

    private static string Explain(in StepDigest a, in StepDigest b)
    {
        int both = Math.Min(a.objectCount, b.objectCount);
        for (int i = 0; i < both; i++)
        {
            var (x, y) = (a.objects[i], b.objects[i]);
            // Identity comes before value: once the entries no longer name the same object,
            // comparing their values would mean nothing.
            if (x.id != y.id || x.name != y.name)
                return $"{x.name} #{x.id} against {y.name} #{y.id}";
            if (x.value != y.value)
                return $"{x.name} #{x.id}";
        }
        if (a.objectCount != b.objectCount)
        {
            var longer = a.objectCount > b.objectCount ? a : b;
            // With 3 objects against 5, this names entry 3 of the longer list, the first without a
            // partner.
            return $"only one run has {longer.objects[both].name} #{longer.objects[both].id}";
        }
        // A step's value is built from the random count and the object values. As the objects
        // agree here, only the count is left to differ.
        return $"random draws: {a.randomCount} against {b.randomCount}";
    }

    private static StepDigest ReadStep(BinaryReader from)
    {
        // Initializers run in the order written, so this line must follow the order in Write.
        var step = new StepDigest { frameCount = from.ReadInt32(), randomCount = from.ReadInt32(), value = from.ReadUInt64(), objectCount = from.ReadInt32() };
        if (step.objectCount is < 0 or > MostObjects)
            throw new InvalidDataException("the trace is damaged");
        step.objects = new ObjectDigest[step.objectCount];
        for (int i = 0; i < step.objectCount; i++)
            step.objects[i] = new ObjectDigest { name = from.ReadString(), id = from.ReadInt32(), value = from.ReadUInt64() };
        return step;
    }
}
