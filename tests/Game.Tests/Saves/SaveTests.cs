using Engine;
using Game;
using Xunit;

public sealed class SaveTests : IDisposable
{
    private readonly string _before = DataFolder.Path;
    private readonly string _folder = Directory.CreateTempSubdirectory("velmora").FullName;

    public SaveTests() => DataFolder.Path = _folder;

    public void Dispose()
    {
        DataFolder.Path = _before;
        Directory.Delete(_folder, recursive: true);
    }

    private static ProfileState Profile(int mana) => new()
    {
        storedMana = mana,
        currentRoundId = "Floor 103",
        deck = [Card.Of(CardType.Armor), Card.Of(CardType.Freeze)],
        purchasedFigures = ArmyNotation.Figures("PPN"),
        presents = [PresentType.Drone],
        storyState = { booleans = { ["Guard_Intro"] = true } },
    };

    [Fact]
    public void AProfileComesBackAsItWas()
    {
        Assert.True(ProfileSaver.SaveProfileState(Profile(7), 1));
        var read = ProfileSaver.LoadProfileState(1);
        Assert.Equal(7, read.storedMana);
        Assert.Equal(["Armor", "Freeze"], read.deck.Select(card => card.type.ToString()));
        Assert.NotNull(read.deck[0].handler);
        Assert.Equal(["d2", "e2", "b1"], read.purchasedFigures.Select(figure => figure.initialPosition.ToFen()));
        Assert.Contains(PresentType.Drone, read.presents);
        Assert.True(read.storyState.Contains("Guard_Intro"));
        Assert.Empty(SaveBackupManager.ListAvailableBackups(1));
    }

    [Theory]
    [InlineData("{ broken")]
    [InlineData("")]
    [InlineData("null")]
    public void AnUnreadableSlotFallsBackToItsNewestBackupAndIsKept(string damage)
    {
        ProfileSaver.SaveProfileState(Profile(7), 0);
        ProfileSaver.SaveProfileState(Profile(8), 0);
        File.WriteAllText(SaveSlotManager.GetSlotFilePath(0), damage);
        Assert.Equal(7, ProfileSaver.LoadProfileState(0).storedMana);
        Assert.Equal(damage, File.ReadAllText(Assert.Single(Directory.GetFiles(SaveSlotManager.Folder, "*.unreadable-*"))));
    }

    [Fact]
    public void ACompleteTemporaryFileStandsInForAMissingSlot()
    {
        ProfileSaver.SaveProfileState(Profile(5), 0);
        File.Move(SaveSlotManager.GetSlotFilePath(0), SaveSlotManager.GetSlotFilePath(0) + SafeFile.TemporaryEnding);
        Assert.Equal(5, ProfileSaver.LoadProfileState(0).storedMana);
    }

    [Fact]
    public void NullCollectionsCountAsEmpty()
    {
        Directory.CreateDirectory(SaveSlotManager.Folder);
        File.WriteAllText(SaveSlotManager.GetSlotFilePath(2), """{"currentRoundId":null,"deck":null,"presents":null,"storedMana":3}""");
        var read = ProfileSaver.LoadProfileState(2);
        Assert.Equal(("Intro", 3, 0), (read.currentRoundId, read.storedMana, read.deck.Count));
    }

    [Fact]
    public void ClearingASaveSparesTheOtherSlots()
    {
        for (var slot = 0; slot < 3; slot++) ProfileSaver.SaveProfileState(Profile(slot), slot);
        SaveSlotManager.SetCurrentSlot(1);
        new DefaultProfileStateProvider().ClearSaveFiles();
        Assert.Equal([0, 2], SaveSlotManager.GetSlotsWithSaves());
        Assert.Equal(0, SaveSlotManager.CurrentSlot);
    }

    [Fact]
    public void RestoringABackupKeepsWhatItReplaces()
    {
        ProfileSaver.SaveProfileState(Profile(1), 0);
        ProfileSaver.SaveProfileState(Profile(2), 0);
        // The safety copy is made within the same second and takes the very file name that is restored.
        var backup = Assert.Single(SaveBackupManager.ListAvailableBackups(0));
        Assert.True(SaveBackupManager.RestoreFromBackup(backup.fileName, 0));
        Assert.Equal(1, ProfileSaver.LoadProfileState(0).storedMana);
    }
}
