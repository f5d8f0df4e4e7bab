Console.WriteLine("Korrin");
