/*
 * Packs rendered samples into the bytes of a WAV file, and reads the playing time back from bytes
 * laid out that way.
 */
using System.Text;

namespace ContentCompiler.Sounds;

/// <summary>One channel of 16-bit samples as a WAV file.</summary>
internal static class Wave
{
    private const int Head = 44;

    /// <summary>Samples beyond 1 are bent back softly instead of being cut off.</summary>
    public static byte[] ToBytes((float[] Samples, int Rate) sound)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream, Encoding.ASCII);
        int size = sound.Samples.Length * 2;
        writer.Write("RIFF"u8);
        // RIFF counts what follows its first eight bytes.
        writer.Write(Head - 8 + size);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(sound.Rate);
        writer.Write(sound.Rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(size);
        foreach (float sample in sound.Samples)
            writer.Write((short)(Bend(sample) * 32000));
        writer.Flush();
        return stream.ToArray();
    }

    /// <summary>
    /// The rate stands at byte 24: 88244 bytes at 44100 give one second. Another header length
    /// would give a wrong time.
    /// </summary>
    public static float LengthOf(byte[] wave) => (wave.Length - Head) / 2f / BitConverter.ToInt32(wave, 24);

    private static float Bend(float x)
    {
        float size = MathF.Abs(x);
        // Both branches give 0.7 at 0.7, so there is no step; 1 becomes about 0.89.
        return size <= 0.7f ? x : MathF.CopySign(1 - 0.3f * MathF.Exp((0.7f - size) / 0.3f), x);
    }
}
