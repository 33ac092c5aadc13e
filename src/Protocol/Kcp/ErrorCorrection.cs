using System.Buffers.Binary;

namespace Protocol;

/// <summary>
/// Reed-Solomon arithmetic on bytes. Each parity row is a sum of all data under its own factors; any rows give as many
/// lost pieces back.
/// </summary>
internal static class ErrorCorrection
{
    public const int MostShards = 64;

    /// <summary>Products of all pairs of bytes: a row of 256 for each factor.</summary>
    private static readonly byte[] products = new byte[65536];
    private static readonly byte[] inverses = new byte[256];

    static ErrorCorrection()
    {
        for (int a = 1; a < 256; a++)
        {
            for (int b = 1; b < 256; b++)
            {
                int product = 0;
                for (int x = a, y = b; y > 0; y >>= 1, x = x << 1 ^ (x >= 128 ? 0x11D : 0))
                {
                    if ((y & 1) != 0)
                        product ^= x;
                }
                products[a << 8 | b] = (byte)product;
                if (product == 1)
                    inverses[a] = (byte)b;
            }
        }
    }

    /// <summary>The factor of a data piece in a parity row. In this (Cauchy) matrix every square part can be solved.</summary>
    public static byte Factor(int row, int piece) => inverses[MostShards + row ^ piece];

    /// <summary>Adds <paramref name="source"/> times the factor; adding twice takes away again.</summary>
    public static void Add(Span<byte> target, ReadOnlySpan<byte> source, byte factor)
    {
        var times = products.AsSpan(factor << 8, 256);
        for (int i = 0; i < source.Length; i++)
            target[i] ^= times[source[i]];
    }

    /// <summary>Turns parity rows, from which the known data was taken away, into the missing pieces.</summary>
    public static void Solve(byte[][] rows, byte[,] factors, int count)
    {
        for (int at = 0; at < count; at++)
        {
            int pivot = at;
            while (factors[pivot, at] == 0)
                pivot++;
            if (pivot != at)
            {
                (rows[pivot], rows[at]) = (rows[at], rows[pivot]);
                for (int i = 0; i < count; i++)
                    (factors[pivot, i], factors[at, i]) = (factors[at, i], factors[pivot, i]);
            }
            Scale(rows[at], factors, at, inverses[factors[at, at]], count);
            for (int other = 0; other < count; other++)
            {
                byte factor = factors[other, at];
                if (other == at || factor == 0)
                    continue;
                Add(rows[other], rows[at], factor);
                for (int i = 0; i < count; i++)
                    factors[other, i] ^= products[factor << 8 | factors[at, i]];
            }
        }
    }

    private static void Scale(byte[] row, byte[,] factors, int at, byte factor, int count)
    {
        for (int i = 0; i < row.Length; i++)
            row[i] = products[factor << 8 | row[i]];
        for (int i = 0; i < count; i++)
            factors[at, i] = products[factor << 8 | factors[at, i]];
    }
}

/// <summary>
/// The header of a protected datagram: conversation (4 bytes), kind, place in its group, group (2 bytes), and for parity
/// the number of data pieces in the group. The kinds differ from every KCP command at the same place.
/// </summary>
internal static class Shard
{
    public const byte Data = 0x57;
    public const byte Parity = 0x58;
    public const int HeaderLength = 9;

    /// <summary>Every piece is protected together with its length.</summary>
    public const int LengthBytes = 2;

    public static void WriteHeader(Span<byte> to, uint id, byte kind, int index, ushort group, int pieces)
    {
        BinaryPrimitives.WriteUInt32LittleEndian(to, id);
        to[4] = kind;
        to[5] = (byte)index;
        BinaryPrimitives.WriteUInt16LittleEndian(to[6..], group);
        to[8] = (byte)pieces;
    }
}
