using System.Globalization;
using ContentCompiler.Sounds;
using Engine;

namespace ContentCompiler.Preview;

/// <summary>Makes wave files of recipes, with figures that show which of them is too loud, too quiet or cut off.</summary>
internal static class SoundPreview
{
    /// <summary>Seconds over which loudness is taken: about what an ear does.</summary>
    private const float Moment = 0.05f;

    public static int Run(string folder, string[] recipes)
    {
        Directory.CreateDirectory(folder);
        Console.WriteLine("length  peak  loudest  bright  name");
        foreach (string file in recipes)
        {
            try
            {
                var sound = new SoundRecipe(ContentNode.ParseYaml(File.ReadAllText(file), file)).Render();
                File.WriteAllBytes(Path.Combine(folder, Path.GetFileNameWithoutExtension(file) + ".wav"), Wave.ToBytes(sound));
                Console.WriteLine(Describe(sound.Samples, sound.Rate) + file);
            }
            catch (ContentException wrong)
            {
                Console.Error.WriteLine(wrong.Message);
                return 1;
            }
        }
        return 0;
    }

    /// <summary>Loudness in decibels below full; brightness as the hertz at which the sound crosses its middle.</summary>
    private static string Describe(float[] samples, int rate)
    {
        int window = Math.Max(1, (int)(Moment * rate));
        double loudest = 0;
        int crossings = 0;
        for (int from = 0; from < samples.Length; from += window)
        {
            double sum = 0;
            int to = Math.Min(samples.Length, from + window);
            for (int i = from; i < to; i++)
                sum += samples[i] * samples[i];
            loudest = Math.Max(loudest, Math.Sqrt(sum / window));
        }
        for (int i = 1; i < samples.Length; i++)
            crossings += samples[i] >= 0 != samples[i - 1] >= 0 ? 1 : 0;
        double decibels = 20 * Math.Log10(Math.Max(loudest, 1e-6));
        float hertz = crossings * 0.5f * rate / samples.Length;
        return string.Create(CultureInfo.InvariantCulture, $"{(float)samples.Length / rate,6:0.00}  {samples.Max(MathF.Abs),4:0.00}  {decibels,7:0.0}  {hertz,6:0}  ");
    }
}
