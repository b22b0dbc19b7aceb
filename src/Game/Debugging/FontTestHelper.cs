/*
 * Asks once a frame for the digit keys and, for the first one taken, logs the switch and hands the
 * language's code to the settings and then to the localization.
 */
using Engine;

namespace Game;

/// <summary>Switches the language by the keys 1 to 5, to look at letters wherever it is added.</summary>
public sealed class FontTestHelper : Component
{
    private static readonly (string Code, string Name)[] Languages = [("en", "English"), ("de", "German"), ("jp", "Japanese"), ("ru", "Russian"), ("zh", "Chinese")];

    protected override void OnUpdate()
    {
        for (var i = 0; i < Languages.Length; i++)
        {
            // The place in the list decides the key: i = 0 is Digit1 for English, i = 4 is Digit5
            // for Chinese.
            if (!Input.Take(Key.Digit1 + i)) continue;
            TestLanguage(Languages[i].Code, Languages[i].Name);
            return;
        }
    }

    private static void TestLanguage(string code, string name)
    {
        Logging.Info($"[FontTestHelper] Testing {name} language (code: {code})");
        SettingsHelper.SetLanguage(code);
        Localization.LoadLanguage(code);
    }
}
